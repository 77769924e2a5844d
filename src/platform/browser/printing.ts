/**
 * Prints one element of the page as it looks there. A canvas would stay blank: what is to be printed draws with SVG.
 * Does nothing when the browser blocks the window that it needs.
 */
export function printElement(element: Element): void {
  const copy = element.cloneNode(true)
  if (!(copy instanceof Element)) return
  const copies = copy.querySelectorAll<HTMLElement | SVGElement>('*')
  element.querySelectorAll('*').forEach((original, index) => copyLook(original, copies[index]))

  const page = window.open('', 'PRINT')
  if (!page) return
  page.document.title = 'Orvanti Reservation QR Codes'
  page.document.body.replaceChildren(...copy.childNodes)
  page.focus()
  page.print()
  page.close()
}

function copyLook(original: Element, copy: HTMLElement | SVGElement | undefined): void {
  const look = window.getComputedStyle(original)
  for (const name of look) copy?.style.setProperty(name, look.getPropertyValue(name), look.getPropertyPriority(name))
}
