/** Kept, since a browser that is asked lays out at once what isn't complete yet. */
let scale: number | undefined

/** How large people have their text, against the usual size: 2 with letters of 32 px. */
export const getTextScale = (): number => (scale ??= readScale())

const readScale = () =>
  (Number.parseFloat(getComputedStyle(document.documentElement).fontSize) || usualSize) / usualSize

/** In pixels. */
const usualSize = 16

/** With large text nothing is cut off after a line or two; see `page.css`. */
export function followTextSize(): void {
  const follow = () => {
    scale = readScale()
    document.documentElement.toggleAttribute('data-large-text', scale >= 1.5)
  }
  follow()
  // Browsers lay the page out anew when the setting changes.
  window.addEventListener('resize', follow)
}
