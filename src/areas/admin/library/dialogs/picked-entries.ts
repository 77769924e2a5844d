import { runInAction } from 'mobx'
import type { LibraryItem } from '~/data/library/library'
import type { Dialogs } from '~/platform/dialogs'
import { deepCopy, isRecord } from '~/platform/records'

type PickerModel = Dialogs['clmContentPickerModal']['resolve']['model']

export const isLibraryItem = (entry: unknown): entry is LibraryItem =>
  isRecord(entry) && (entry._dtoType === 'libraryContent' || entry._dtoType === 'libraryFolder')

/** Brings the opener's own list in line with the choice. What stays in it stays the same record, at its place. */
export function writeChoice(
  chosen: readonly LibraryItem[],
  list: PickerModel['selectedContents'],
  before: readonly (string | number)[],
  { singleSelect = false, defaultPlayout }: NonNullable<PickerModel['options']>,
): void {
  const ids = new Set<string | number>(chosen.map(({ id }) => id))
  const added = chosen
    .filter(({ id }) => !before.includes(id))
    .map((item) => ({
      ...deepCopy(item),
      playoutProperties: {},
      defaultPlayout,
      ...(item._dtoType === 'libraryFolder' ? { filters: {} } : { templateUrl: null }),
    }))
  const isLeft = ({ id }: { id: string | number }) => !before.includes(id) || ids.has(id)
  runInAction(() => {
    if (singleSelect && added.length > 0) list.splice(0, 1, ...added)
    else list.splice(0, list.length, ...list.filter(isLeft), ...added)
  })
}
