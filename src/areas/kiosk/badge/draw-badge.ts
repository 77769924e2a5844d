import { toPng } from 'html-to-image'

/** A badge as tablets' programs take it: "base64://", followed by a PNG picture. */
export async function drawBadge(badge: HTMLElement): Promise<string> {
  const picture = await toPng(badge, {
    // Photos differ only in the query of their address. Without it, the last guest's would be taken for this one's.
    includeQueryParams: true,
    // As fine as printers print.
    pixelRatio: 3,
  })
  return `base64://${picture.split(';base64,')[1]}`
}
