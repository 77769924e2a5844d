import { colord, extend } from 'colord'
import a11yPlugin from 'colord/plugins/a11y'
import { observable, runInAction } from 'mobx'
import { themeService } from '~/data/theme/theme-service'
import { hexColors } from '~/kit/styles/tokens'
import { waitForLine } from '~/platform/session/ask-again'
import { authorizationService } from '~/platform/session/authorization-service'

extend([a11yPlugin])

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
  if (!colord(ground).isValid()) return
  const { style } = document.documentElement
  style.setProperty('--navigation-ground', ground)
  style.setProperty('--navigation-ink', inks.find((ink) => colord(ground).contrast(ink) >= 4.5) ?? '')
}

/** On every colour one of them can be read. */
const inks = [hexColors.neutral900, hexColors.neutral0, '#000000']
