import type { Homepage } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import { type Change, type Clash, findChangedFields } from '~/platform/changes'
import { unlessDone } from '~/platform/requests/lost-answers'
import { type EditedHomepage, leaveOutPictures, type SavedParts, startEditing, toSavedParts } from './edited-homepage'
import { joinAsDecided, joinPages } from './join-pages'

interface Versions {
  /** As it was read. */
  before: EditedHomepage
  /** As somebody wants it. */
  after: EditedHomepage
}

/** Whose version stays of what two people have changed. Without an answer, nothing is saved yet. */
export type AskWhoseStays = (clashes: readonly Clash[], versions: Versions) => Promise<'mine' | 'theirs' | undefined>

/**
 * Saves only what somebody has changed: the page is written in large pieces, so it is read again first, and what others have
 * changed meanwhile stays. Answers the page as it is then.
 */
export async function saveHomepage(versions: Versions, ask: AskWhoseStays): Promise<Homepage | undefined> {
  const { id } = versions.after
  const homepage = await themeService.getHomepage(id)
  const sides = {
    theirs: toSavedParts(startEditing(homepage, versions)),
    before: toSavedParts(versions.before),
    mine: toSavedParts(versions.after),
  }
  const clashes: Clash[] = []
  let wanted = joinPages(sides.theirs, { before: sides.before, after: sides.mine }, (clash) => clashes.push(clash))
  if (clashes.length > 0) {
    const winner = await ask(clashes, versions)
    if (!winner) return undefined
    wanted = joinAsDecided(sides, winner, clashes)
  }

  const findMissing = (current: SavedParts) =>
    findChangedFields(toRequest(current), toRequest(wanted), ['brand', 'menu'])
  const changes = findMissing(sides.theirs)
  const isNothing = (missing: object) => Object.keys(missing).length === 0
  if (isNothing(changes)) return homepage
  return unlessDone(themeService.patchHomepage(id, changes), async () => {
    const now = await themeService.getHomepage(id)
    const stored = toSavedParts(startEditing(now))
    return isNothing(findMissing(stored)) || isStoredWithPictures(stored, { before: sides.theirs, after: wanted })
      ? now
      : undefined
  })
}

/** An upload has another name once it is stored, so all else has to say whether it is. */
function isStoredWithPictures(stored: SavedParts, { before, after }: Change<SavedParts>): boolean {
  const [found, sent] = [toRequest(stored), toRequest(after)]
  const hasChanged = Object.keys(findChangedFields(toRequest(before), found)).length > 0
  return hasChanged && Object.keys(findChangedFields(leaveOutPictures(found), leaveOutPictures(sent))).length === 0
}

export const toRequest = ({ layout, footer, ...parts }: SavedParts): Partial<Homepage> => ({
  ...parts,
  layout: { ...layout, widgets: layout.widgets.map((widget) => ({ ...widget, id: undefined })) },
  // A footer without columns has no colours either.
  footer: footer.columns.length > 0 ? footer : ({} as Homepage['footer']),
})
