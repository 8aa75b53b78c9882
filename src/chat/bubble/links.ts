interface TextPart {
  text: string;
  isLink: boolean;
}

/** A link is all that follows "http://" or "https://" up to the next white space. */
export const linkParts = (text: string): TextPart[] =>
  text
    .split(/(https?:\/\/\S+)/)
    .map((part, index) => ({ text: part, isLink: index % 2 === 1 }))
    .filter((part) => part.text !== '');

/** A map of the place that somebody shared, unless it is nowhere on earth. */
export function mapLink(latitude: number | undefined, longitude: number | undefined): string | null {
  const isPlace =
    Number.isFinite(latitude) && Number.isFinite(longitude) && Math.abs(latitude!) <= 90 && Math.abs(longitude!) <= 180;
  return isPlace ? `https://maps.google.com/?q=${encodeURIComponent(`${latitude},${longitude}`)}` : null;
}
