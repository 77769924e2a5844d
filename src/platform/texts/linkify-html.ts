import { findAddresses } from './addresses-in-text'
import { escapeHtml } from './markup'

/** Plain text as markup in which its addresses are links. It reads exactly as it was typed, but for addresses that are too long. */
export function linkifyHtml(text: string, maximumLength = 25): string {
  let [html, end] = ['', 0]
  for (const { offset, length, url } of findAddresses(text)) {
    const words = text.slice(offset, offset + length)
    const shown = words.length > maximumLength ? `${words.slice(0, maximumLength)}...` : words
    html += `${escapeHtml(text.slice(end, offset))}<a href="${escapeHtml(url)}" target="_blank">${escapeHtml(shown)}</a>`
    end = offset + length
  }
  return html + escapeHtml(text.slice(end))
}
