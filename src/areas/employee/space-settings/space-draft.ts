import { useEffect, useEffectEvent, useState } from 'react'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { byField, type Change, findChangedFields, repeatChange } from '~/platform/changes'

export interface SpaceForm<Space, Model extends object, Changes> {
  /** What a tab shows of the topic or the community. */
  read(space: Space): Model
  /** As it is sent. The fields themselves unless given. */
  write?(changed: Partial<Model>): Changes | Promise<Changes>
  /** Lists, and records that are saved as a whole: what others have changed in them stays. */
  joins?: Parameters<typeof byField<Model>>[0]
  failure?: string
}

/**
 * What somebody makes of one tab. Only that is sent, and what others save meanwhile comes into the form, but for what is
 * being changed there.
 */
export function useSpaceDraft<Space, Model extends object, Changes extends object>(
  space: Space,
  { read, write = (changed) => changed as Changes, joins, failure }: SpaceForm<Space, Model, Changes>,
  { readAgain, save }: { readAgain(): PromiseLike<Space>; save(changes: Changes): PromiseLike<Space> },
): Draft<Model> {
  const [draft] = useState(() => {
    const findChanges = async (change: Change<Model>) => {
      const changed = findChangedFields(change.before, change.after)
      const isJoined = Object.keys(changed).some((name) => joins && name in joins)
      if (!isJoined) return changed
      const current = read(await readAgain())
      return findChangedFields(current, repeatChange(current, change, byField(joins)))
    }
    return createDraft(read(space), async (change) => save(await write(await findChanges(change))), {
      failure,
      readAnswer: read,
    })
  })
  const takeOver = useEffectEvent((current: Space) => {
    // While it is saved, what is shown elsewhere may have to be taken back.
    if (!draft.isSaving) draft.renew(read(current))
  })
  useEffect(() => takeOver(space), [space])
  return draft
}
