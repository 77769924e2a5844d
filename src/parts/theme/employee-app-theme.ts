import { colord, extend, type Colord } from 'colord'
import a11yPlugin from 'colord/plugins/a11y'
import { useEffect, useState } from 'react'
import type { EmployeeAppTheme, HomepageBrand } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import { setColor } from '~/kit/styles/set-color'
import { hexColors } from '~/kit/styles/tokens'
import { waitForLine } from '~/platform/session/ask-again'

extend([a11yPlugin])

/**
 * How the organisation has set up its app; nothing before it has arrived. As long as the caller is on show, the whole
 * page has the organisation's colours.
 */
export function useEmployeeAppTheme(): Partial<EmployeeAppTheme> | undefined {
  const [theme, setTheme] = useState<Partial<EmployeeAppTheme>>()
  useEffect(() => {
    const load = () =>
      waitForLine(themeService.getEmployeeAppTheme).then(setTheme, () => {
        console.error('The theme of the employee app could not be loaded')
        setTheme({})
      })
    void load()
    return themeService.subscribeToEmployeeAppThemeUpdate(() => void load())
  }, [])

  const { primaryColor, secondaryColor } = theme?.brand ?? {}
  const isKnown = theme !== undefined
  useEffect(
    // Until then the page stays in the colours of last time.
    () => (isKnown ? wearColors({ primaryColor, secondaryColor }) : undefined),
    [isKnown, primaryColor, secondaryColor],
  )
  return theme
}

/** Paints a page in the colours of a brand. */
export function paintBrand({ primaryColor, secondaryColor }: HomepageBrand, root?: HTMLElement): void {
  const brand1 = makeReadable(primaryColor, hexColors.brand1)
  setColor('brand1', brand1, root)
  setColor('brandPale', makePale(brand1), root)
  setColor('brand2', makeReadable(secondaryColor, hexColors.brand2), root)
}

/** Answers how to take them off. */
function wearColors(brand: HomepageBrand): () => void {
  paintBrand(brand)
  return () => {
    for (const name of ['brand1', 'brandPale', 'brand2'] as const) setColor(name, hexColors[name])
  }
}

/**
 * Links stand in the brand's colour on white, white text on buttons of that colour, and the chosen entry of the menu on
 * its pale ground. Light ones become darker.
 */
export function makeReadable(chosen: string | undefined, own: string): string {
  let color = colord(chosen && colord(chosen).isValid() ? chosen : own).alpha(1)
  while (color.contrast(darkestPale) < 4.5) color = mapParts(color, (part) => part * 0.97)
  return color.toHex()
}

export const makePale = (color: string): string =>
  mapParts(colord(color).alpha(1), (part) => 255 - (255 - part) * 0.06).toHex()

/** Neither a colour's own pale ground nor the band at the top of pages is darker, whatever their hue. */
const darkestPale = '#f0f0f0'

/** Only whole parts can be written. */
function mapParts(color: Colord, change: (part: number) => number): Colord {
  const { r, g, b } = color.toRgb()
  return colord({ r: Math.floor(change(r)), g: Math.floor(change(g)), b: Math.floor(change(b)) })
}
