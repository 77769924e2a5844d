export type PaperOrientation = 'portrait' | 'landscape'

let finishLast = () => {}

/**
 * Prints one element that lies in the page's body itself, and nothing else of the page. It may be hidden on the screen. No
 * window opens for it: phones would block that. Resolves once people go on using the page. Until then the element has to
 * stay as it is: some browsers draw it only while people look at their printer's settings, and say much earlier that
 * everything is printed.
 */
export async function printElement(element: Element, orientation: PaperOrientation = 'portrait'): Promise<void> {
  finishLast()
  const pictures = [...element.querySelectorAll('img')].filter(({ complete }) => !complete)
  // One that can't be read mustn't hold up the others.
  await Promise.all(pictures.map((picture) => picture.decode().catch(() => {})))

  const sheet = new CSSStyleSheet()
  sheet.replaceSync(writeRules(orientation))
  document.adoptedStyleSheets = [...document.adoptedStyleSheets, sheet]
  element.toggleAttribute(printed, true)
  await new Promise<void>((resolve) => {
    finishLast = () => {
      finishLast = () => {}
      signsOfUse.forEach((sign) => window.removeEventListener(sign, finish, true))
      document.adoptedStyleSheets = document.adoptedStyleSheets.filter((one) => one !== sheet)
      element.toggleAttribute(printed, false)
      resolve()
    }
    const finish = finishLast
    signsOfUse.forEach((sign) => window.addEventListener(sign, finish, true))
    window.print()
  })
}

const signsOfUse = ['pointerdown', 'keydown']

const printed = 'data-printed'

/** The page scrolls inside its window. On paper it is as long as it is. */
const writeRules = (orientation: PaperOrientation) => `
  @page { size: ${orientation}; margin: 10mm }
  @media print {
    html, body { position: static !important; height: auto !important; overflow: visible !important; background: none !important }
    body > :not([${printed}]) { display: none !important }
    body > [${printed}] { display: block !important }
  }`
