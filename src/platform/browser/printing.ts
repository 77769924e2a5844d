export type PaperOrientation = 'portrait' | 'landscape'

let tidyUp: (() => void) | undefined

/**
 * Prints one element that lies in the page's body itself, and nothing else of the page. It may be hidden on the screen. No
 * window opens for it: phones would block that. Resolves once people have printed it, or decided otherwise.
 */
export async function printElement(element: Element, orientation: PaperOrientation = 'portrait'): Promise<void> {
  tidyUp?.()
  const pictures = [...element.querySelectorAll('img')].filter(({ complete }) => !complete)
  // One that can't be read mustn't hold up the others.
  await Promise.all(pictures.map((picture) => picture.decode().catch(() => {})))

  const sheet = new CSSStyleSheet()
  sheet.replaceSync(writeRules(orientation))
  document.adoptedStyleSheets = [...document.adoptedStyleSheets, sheet]
  element.toggleAttribute(printed, true)
  await new Promise<void>((resolve) => {
    const finish = () => {
      tidyUp = undefined
      window.removeEventListener('afterprint', finish)
      document.adoptedStyleSheets = document.adoptedStyleSheets.filter((one) => one !== sheet)
      element.toggleAttribute(printed, false)
      resolve()
    }
    tidyUp = finish
    window.addEventListener('afterprint', finish)
    window.print()
  })
}

const printed = 'data-printed'

/** The page scrolls inside its window. On paper it is as long as it is. */
const writeRules = (orientation: PaperOrientation) => `
  @page { size: ${orientation}; margin: 10mm }
  @media print {
    html, body { position: static !important; height: auto !important; overflow: visible !important; background: none !important }
    body > :not([${printed}]) { display: none !important }
    body > [${printed}] { display: block !important }
  }`
