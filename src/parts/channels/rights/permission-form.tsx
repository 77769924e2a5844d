import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { channelEvents } from '~/data/channels/channel-events'
import type { Permission } from '~/data/users/permission'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { Change } from '~/platform/changes'
import { change } from '~/platform/records'
import type { ListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadingForm } from '~/parts/editing/editor-states'
import type { PermissionsProps } from './permission-field'

interface Props {
  /** Of the channel or the group. */
  id: string
  read: () => PromiseLike<ListPage<Permission>>
  save: (change: Change<readonly Permission[]>) => PromiseLike<unknown>
  children: (field: PermissionsProps) => ReactNode
}

/** Who may work on a channel or a group. What others have changed meanwhile shows as soon as one's own changes are saved. */
export const PermissionForm = observer(function PermissionForm({ id, read, save, children }: Props) {
  const [draft, setDraft] = useState<Draft<{ permissions: Permission[] }>>()
  const { hasFailed, reload } = useLoaded(read, (page) => {
    if (!page || (draft && draft.changes > 0)) return
    setDraft(
      createDraft({ permissions: page.items }, ({ before, after }) =>
        save({ before: before.permissions, after: after.permissions }),
      ),
    )
  })
  const readAgain = useEffectEvent(reload)
  useEffect(() => channelEvents.subscribe(({ item }) => item.id === id && readAgain()), [id])

  // An empty form would take everybody's rights once it is saved.
  if (!draft && hasFailed)
    return (
      <LoadFailure
        text={t('CHANNELS.PERMISSIONS.NOT_LOADED', 'Who may work on this didn’t load. Nobody has lost any right.')}
        onTryAgain={reload}
      />
    )
  if (!draft) return <LoadingForm fields={2} />
  const { permissions } = draft.model
  return (
    <>
      <PageSection>
        {children({
          permissions,
          onChange: (changed) => change(draft.model, { permissions: changed }),
          disabled: draft.isSaving,
        })}
      </PageSection>
      <DraftSaveBar draft={draft} />
    </>
  )
})
