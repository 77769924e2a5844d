import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import type { PlaceTab } from '~/data/reservations/reservations-ui-service'
import { EditorDialog } from '~/parts/editing/editor-dialog'
import type { DialogInstance } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createPlaceEditor } from './place-editor'
import { describePlace } from './place-kind'
import { listPlaceTabs } from './place-tabs'

interface Props extends Pick<DialogInstance<Resource>, 'dismiss' | 'guard' | 'answerWith'> {
  /** As it was read, or as a new one begins. */
  place: Resource
  firstTab?: PlaceTab
  onSaved(place: Resource): void
  /** Only for places that people may delete. */
  onDelete?(): void
}

/** Everything that can be settled for a place, in tabs that are saved together. */
export const PlaceDialog = observer(function PlaceDialog({
  place: read,
  firstTab,
  onSaved,
  onDelete,
  answerWith,
  ...dialog
}: Props) {
  const [editor] = useState(() => createPlaceEditor(read, answerWith))
  const { saved, isNew, isChanged, isComplete, isSaving } = editor
  const save = async () => {
    const sent = editor.place
    const place = await editor.save()
    if (!place) return
    notificationHelper.showSuccess(
      isNew
        ? t('RESERVATIONS.PLACE.CREATED', '{{name}} has been created.', { name: escapeHtml(place.name) })
        : undefined,
    )
    // What people have typed meanwhile isn't saved yet.
    if (isNew || editor.place === sent) onSaved(place)
  }
  return (
    <EditorDialog
      {...dialog}
      title={
        isNew
          ? t('RESERVATIONS.PLACE.NEW', 'New place')
          : t('RESERVATIONS.PLACE.EDIT', 'Edit {{name}}', { name: saved.name })
      }
      subtitle={isNew ? undefined : describePlace(saved)}
      tabs={listPlaceTabs(editor, onDelete)}
      firstTab={firstTab}
      isDirty={isChanged}
      canSave={isChanged && isComplete}
      isSaving={isSaving}
      readOnly={false}
      saveLabel={isNew ? t('COMMON.ACTIONS.CREATE', 'Create') : undefined}
      onSave={() => void save()}
    />
  )
})
