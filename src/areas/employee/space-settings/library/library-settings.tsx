import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CommunityLibrary, LibraryPermission } from '~/data/feeds/community-library'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { PageSection } from '~/kit/layout/page-parts'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import type { SpaceTabProps } from '../space-editor'
import { DeleteLibraryModal } from './delete-library-modal'
import { LibrarySummaryCard } from './library-summary-card'
import * as styles from './library.css'
import { useCommunityLibraryForm } from './use-community-library-form'

interface Props extends Pick<SpaceTabProps, 'onClose'> {
  communityId: string
  library: CommunityLibrary
}

/** What the library is called, and who may change its files. */
export const LibrarySettings = observer(function LibrarySettings({ communityId, library, onClose }: Props) {
  const draft = useCommunityLibraryForm(communityId, library)
  const [isDeleting, setIsDeleting] = useState(false)
  const { model } = draft
  const isNameMissing = !model.name.trim()

  const openFiles = async () => {
    if (draft.changes > 0 && !(await askToLeave())) return
    draft.undo()
    onClose(true)
    // Whatever guards the settings is gone by then.
    setTimeout(() => void routerService.navigate('browse.community', { id: communityId, path: 'files' }))
  }
  return (
    <>
      <PageSection title={t('LIBRARY.LABELS.DOCUMENT_LIBRARY', 'Document library')}>
        <div className={styles.columns}>
          <div className={styles.settings}>
            <Input
              label={t('COMMON.LABELS.NAME', 'Name')}
              placeholder={t('COMMON.LABELS.ENTER_NAME_HERE', 'Enter name here')}
              value={model.name}
              maxLength={255}
              error={isNameMissing && t('LIBRARY.ERRORS.NEEDS_NAME', 'The library needs a name.')}
              onChange={({ target }) => change(model, { name: target.value })}
            />
            <LibraryPermissionSelect
              value={model.permission}
              onChange={(permission) => change(model, { permission })}
            />
          </div>
          <LibrarySummaryCard library={library} onOpenLibrary={() => void openFiles()} />
        </div>
      </PageSection>
      <PageSection title={t('LIBRARY.LABELS.DELETE_LIBRARY', 'Delete library')}>
        <div className={styles.end}>
          <p className={styles.endText}>
            {t('LIBRARY.LABELS.DELETE_LIBRARY_HINT', 'All its files go with it. Posts keep what was attached to them.')}
          </p>
          <Button category="destructive" onClick={() => setIsDeleting(true)}>
            {t('LIBRARY.LABELS.DELETE_LIBRARY', 'Delete library')}
          </Button>
        </div>
      </PageSection>
      {isDeleting && (
        <DeleteLibraryModal communityId={communityId} library={library} onClose={() => setIsDeleting(false)} />
      )}
      <DraftSaveBar draft={draft} isDisabled={isNameMissing} />
    </>
  )
})

interface SelectProps {
  value: LibraryPermission
  onChange(permission: LibraryPermission): void
}

const LibraryPermissionSelect = (field: SelectProps) => (
  <Select
    {...field}
    label={t('LIBRARY.LABELS.PERMISSION_LABEL', 'Who may add and change files')}
    options={[
      {
        value: 'Read',
        label: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.CONTENT.MODERATORS_AND_OWNERS', 'Moderators and owners'),
      },
      { value: 'Write', label: t('EMPLOYEEAPP.COMMUNITY.MEMBERS', 'All members') },
    ]}
  />
)
