import { useState } from 'react'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'

export type ListView = 'grid' | 'list'
const key = 'raz.library.channels.view'

/** Whether people see channels and groups as cards or as rows. All lists of them keep to the same choice. */
export function useListView(): [ListView, (view: ListView) => void] {
  const [view, setView] = useState<ListView>(userPreferencesService.getPreference(key) === 'list' ? 'list' : 'grid')
  return [
    view,
    (next) => {
      userPreferencesService.setPreference(key, next)
      setView(next)
    },
  ]
}
