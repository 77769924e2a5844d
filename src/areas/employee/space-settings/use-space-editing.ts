import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { pageEvents } from '~/data/pages/page-events'
import type { DialogInstance } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { askToLeave, guardChanges } from '~/platform/router/unsaved-changes'

/** What a dialog around the settings adds to the properties of the mounted screens. */
export interface InDialog {
  guard?: DialogInstance<never>['guard']
  /** Something was saved: from now on, whoever opened the settings hears of it, however they end. */
  onSaved?(): void
}

interface Options extends InDialog {
  id: string
  initialActiveTab?: string
  onClose(hasChanged: boolean): void
}

export type SpaceEditing = ReturnType<typeof useSpaceEditing>

/** Which tab is open, and whether something in it would be lost. */
export function useSpaceEditing({ id, initialActiveTab = 'general', onClose, guard, onSaved }: Options) {
  const [activeTab, setActiveTab] = useState(initialActiveTab)
  const [hasChanges, setHasChanges] = useState(false)
  const hasSaved = useRef(false)

  useEffect(() => {
    if (!guard) return guardChanges(() => hasChanges)
    guard(hasChanges ? askToLeave : undefined)
    return () => guard(undefined)
  }, [guard, hasChanges])

  const noteChange = useEffectEvent(() => {
    hasSaved.current = true
    onSaved?.()
  })
  useEffect(
    () =>
      pageEvents.subscribe(({ type, state, items }) => {
        const isChanged = type === ConsoleEventEnums.Pages.TopicUpdate && state === 'success'
        if (isChanged && items.some((item) => item.id === id)) noteChange()
      }),
    [id],
  )

  const unlessUnsaved = async (go: () => void) => {
    if (!hasChanges || (await askToLeave())) go()
  }
  return {
    activeTab,
    onChanges: setHasChanges,
    onTabClick: (tab: string) => void (tab !== activeTab && unlessUnsaved(() => setActiveTab(tab))),
    leave: () => unlessUnsaved(() => onClose(hasSaved.current)),
    onClose,
  }
}
