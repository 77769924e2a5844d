import { observable, runInAction } from 'mobx'
import { themeService } from '~/data/theme/theme-service'
import { contrastBetween, readRgb } from '~/kit/styles/rgb'
import { hexColors } from '~/kit/styles/tokens'
import { waitForLine } from '~/platform/session/ask-again'
import { authorizationService } from '~/platform/session/authorization-service'

/** The account's own logo; without one its name stands there. */
export const companyLogo = observable.box('')

/** Gives the navigation the logo and the colour that the account has chosen. */
export async function getTheme(): Promise<void> {
  const accountId = authorizationService.getCurrentUser()?.accountId
  if (!accountId) return
  try {
    const { console } = await waitForLine(() => themeService.getAccountTheme(accountId))
    runInAction(() => companyLogo.set(console.companyLogo?.contentUrl ?? ''))
    if (console.navigationBarColor) paint(console.navigationBarColor)
  } catch {
    // The navigation keeps its own look.
  }
}

function paint(ground: string): void {
  const color = readRgb(ground)
  if (!color) return
  const { style } = document.documentElement
  style.setProperty('--navigation-ground', ground)
  const ink = inks.find((one) => contrastBetween(color, readRgb(one) ?? color) >= 4.5)
  style.setProperty('--navigation-ink', ink ?? '')
}

/** On every colour one of them can be read. */
const inks = [hexColors.neutral900, hexColors.neutral0, '#000000']
