const EXTENSIONS: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/gif': 'gif',
  'video/mp4': 'mp4',
  'video/webm': 'webm',
  'video/quicktime': 'mov',
  'audio/mp4': 'm4a',
  'audio/m4a': 'm4a',
  'audio/mpeg': 'mp3',
  'audio/webm': 'webm',
  'application/pdf': 'pdf',
};

/** Other spellings that name the same kind of file. */
const ALIASES: Record<string, string> = { jpeg: 'jpg', m4v: 'mp4' };

/** The ending that a file of this type takes: its own where that fits. */
function endingFor(given: string, mimeType: string): string {
  const ending = given.toLowerCase();
  const wanted = EXTENSIONS[mimeType] ?? (ending || 'bin');
  return (ALIASES[ending] ?? ending) === wanted ? ending : wanted;
}

/** A file's own name, for what it has become: "Été.HEIC" that is a JPEG now is "Été.jpg". */
export function renamedAs(mimeType: string, name: string): string {
  const [, stem = '', ending = ''] = /^(.*?)(?:\.([A-Za-z0-9]{1,5}))?$/s.exec(name) ?? [];
  return `${stem}.${endingFor(ending, mimeType)}`;
}

/**
 * A name that can only ever be a file beside its siblings: letters, digits, dots and hyphens,
 * with an extension that fits the medium. `source` is a name or an address from outside.
 */
export function plainFileName(source: string, mimeType: string): string {
  const last = source.split(/[?#]/, 1)[0]!.split(/[/\\]/).at(-1)!;
  const [, name = '', ending = ''] = /^(.*?)(?:\.([A-Za-z0-9]{1,5}))?$/s.exec(last) ?? [];
  const stem = name
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^A-Za-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
    .slice(0, 80);
  return `${stem || 'file'}.${endingFor(ending, mimeType)}`;
}
