export const codeLength = 6

/** What counts of a typed or pasted code. People write blanks and hyphens into them, and small letters. */
export const readCode = (text: string): string =>
  text
    .replaceAll(/[^a-z\d]/gi, '')
    .toUpperCase()
    .slice(0, codeLength)

/** The code of a spreadsheet's cell. Programs take "012345" for a number, and lose what it begins with. */
export const readCellCode = (cell: unknown): string =>
  typeof cell === 'number' ? String(cell).padStart(codeLength, '0') : readCode(String(cell ?? ''))

/** The code at the end of the link that displays show to cameras. Nothing for any other text. */
export function readScannedCode(text: string): string | undefined {
  const [, code = '', ...others] = text.split(/code=/i)
  return others.length === 0 && /^[a-z\d]{6}$/i.test(code) ? code.toUpperCase() : undefined
}
