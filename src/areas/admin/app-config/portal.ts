import type { AccountPortal } from '~/data/theme/theme'
import { themeMapper } from '~/data/theme/theme-mapper'
import { themeService } from '~/data/theme/theme-service'
import { byField, type Change, repeatChange } from '~/platform/changes'
import { sessionService } from '~/platform/session/session-service'

const findAccountId = () => sessionService.getUserSession().currentAccountId

/** As it is now: others may have changed it since this page was opened. */
export const readPortal = async (): Promise<AccountPortal> =>
  (await themeService.refreshAccountTheme(findAccountId())).portal

/** Null takes something away. */
type PortalFields = { [Field in keyof AccountPortal]?: Partial<AccountPortal[Field]> | null }

/** The server keeps it as a whole, so what others have changed meanwhile goes along. Answers how it is then. */
export async function savePortal(change: Change<PortalFields>): Promise<AccountPortal> {
  const id = String(findAccountId())
  const portal = repeatChange(await readPortal(), change as Change<AccountPortal>, byField())
  return themeMapper.mapTheme(await themeService.updateAccountTheme(id, { id, accountId: id, portal })).portal
}
