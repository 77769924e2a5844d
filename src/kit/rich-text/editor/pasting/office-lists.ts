/** Office programs write items of lists as paragraphs, and their bullets and numbers as words. */
export function officeItem(paragraph: Element) {
  const [, level] = /mso-list:[^;]*\blevel(\d+)/.exec(paragraph.getAttribute('style') ?? '') ?? []
  if (!level) return undefined
  const bullet = [...paragraph.querySelectorAll('span')].find(isOfficeBullet)?.textContent ?? ''
  const isOrdered = /^[\s\u00A0]*\(?[\da-z]{1,5}[.)]/i.test(bullet)
  return {
    type: isOrdered ? 'ordered-list-item' : 'unordered-list-item',
    depth: Number(level) - 1,
    isOneBlock: true,
  }
}

export const isOfficeBullet = (element: Element): boolean =>
  /mso-list:\s*ignore/i.test(element.getAttribute('style') ?? '')
