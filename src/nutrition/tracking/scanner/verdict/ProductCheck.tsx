/*
 * Shows the scanner until a product is confirmed, then the sheet that judges it against the given
 * day. Nothing sets the product back to null, so closing the sheet leaves the whole check through
 * onClose.
 */
import { useState } from 'react';
import { nutritionApi } from '../../../shared/nutritionApi';
import type { NutritionDashboard } from '../../dashboard/records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { BarcodeScannerModal } from '../BarcodeScannerModal';
import type { ScanConfirmation } from '../product';
import { ProductSheet } from './ProductSheet';
import { eaterOf } from './productVerdict';

interface ProductCheckProps {
  /** The day that a portion is judged against. */
  record: NutritionDashboard;
  onClose: () => void;
}

/** In the shop: scan a product, then read what it is worth. */
export function ProductCheck({ record, onClose }: ProductCheckProps) {
  const [product, setProduct] = useState<ScanConfirmation | null>(null);
  const { data } = useLoaded(['declared deficiencies'], nutritionApi.getDeficiencyDeclaration, { staysHeld: true });
  const declared = data?.declared_deficiencies;
  // While the declaration is loading, or if it holds no list, this is false, and the sheet then
  // leaves out the reminder about deficiencies.
  const hasDeficiencies = Array.isArray(declared) && declared.length > 0;
  return product ? (
    <ProductSheet product={product} eater={eaterOf(record, hasDeficiencies)} onClose={onClose} />
  ) : (
    <BarcodeScannerModal confirmLabel="Analyser ce produit" onConfirm={setProduct} onClose={onClose} />
  );
}
