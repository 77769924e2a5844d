import { isDeepEqual } from '~/platform/equality'
import type { FindRole } from '~/platform/router/back-history'
import { backHistory, goBack } from '~/platform/router/router'
import { isFeedFollowingSupported } from '~/platform/session/platform-version'
import type { SectionMenuEntry } from './section-menu'
import { sectionMenuHelper } from './section-menu-helper'

/** What a screen of the employee app tells the bar above it. */
export interface View {
  title: string
}

/** The way back of the whole client, and the name of the screen on show. What it answers can be watched. */
export const browseNavbarService = {
  /** For a screen that knows its title. It holds until people leave, and again once they come back. */
  setView: ({ title }: View): void => backHistory.setLastHistoryTitle(title),
  resetView: (): void => backHistory.setLastHistoryTitle(undefined),
  getView(): View | null {
    const title = backHistory.getCurrent()?.title
    return title ? { title } : null
  },

  /** What the person's menu calls the section that they are in; empty elsewhere. */
  getSectionTitleFromState(menu: readonly SectionMenuEntry[] = []): string {
    const section = backHistory.getCurrent() && sectionMenuHelper.translateStateToSectionMenu()
    return (menu.find(({ key }) => key === section?.key) ?? section)?.label ?? ''
  },

  /** Whether the bar shows a way back. The home page and the roots of sections have none: there, the menu leads on. */
  hasBack: (): boolean => backHistory.getCurrent()?.hasBack ?? false,

  goBack,
}

const homeStates = ['browse', 'browse.home', 'browse.homecustomized']

const sectionRoots =
  /^browse\.(places|reservations|visitors|concierge|channels|explore|people|videos|applinks|event(?!s\.article)|featured|topics|communities)/

const findRole: FindRole = ({ state, params }, before) => {
  if (!/^browse(\.|$)/.test(state)) return undefined
  if (homeStates.includes(state)) return 'home'
  // Somebody who leafs through posts goes back to the list in one step. Searches are gone through one by one.
  if (state === before?.state && (state !== 'browse.search' || isDeepEqual(params, before.params))) return 'same'
  if (isPassedBy(state)) return 'aside'
  return sectionRoots.test(state) ? 'section' : 'page'
}

/** A link of the menu that is shown inside the app, and the old page of a channel, which only leads to the new one. */
function isPassedBy(state: string): boolean {
  if (state === 'browse.channel') return isFeedFollowingSupported()
  const section = sectionMenuHelper.translateStateToSectionMenu()
  return state === 'browse.applinks.inline' || (section !== null && 'appLink' in section)
}

backHistory.setRules(findRole)
