import { type LucideIcon, Check, ChevronLeft, ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { CloseButton, useFrame } from '~/kit/overlays/dialog-parts'
import type { Content } from '~/data/library/content'
import type { ContentEditorModel } from '~/data/library/editing/content-editing'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { ContentEditorStore } from './content-editor-store'
import * as styles from './content-editor.css'

interface Props {
  editor: ContentEditorStore
  onStep(content: ContentEditorModel['content']): void
}

export const ContentEditorHeader = observer(function ContentEditorHeader({ editor, onStep }: Props) {
  const { titleId, hasCloseButton } = useFrame()
  const { isUpload, name, options, content, isCreate } = editor
  return (
    <header className={styles.header}>
      {isUpload ? (
        <h2 id={titleId} className={styles.title}>
          {t('LIBRARY.LABELS.UPLOAD_MEDIA', 'Upload Media')}
        </h2>
      ) : (
        <>
          <VisuallyHidden as="h2" id={titleId}>
            {name ||
              (isCreate ? t('LIBRARY.LABELS.NEW_CONTENT', 'New content') : t('COMMON.LABELS.CONTENT', 'Content'))}
          </VisuallyHidden>
          <NameField editor={editor} />
        </>
      )}
      {!isCreate && (options.getNext || options.getPrevious) && (
        <>
          <StepButton
            icon={ChevronLeft}
            label={t('LIBRARY.ACTIONS.PREVIOUS', 'The one before')}
            content={options.getPrevious?.(content.id)}
            onStep={onStep}
          />
          <StepButton
            icon={ChevronRight}
            label={t('LIBRARY.ACTIONS.NEXT', 'The next one')}
            content={options.getNext?.(content.id)}
            onStep={onStep}
          />
        </>
      )}
      {hasCloseButton && <CloseButton />}
    </header>
  )
})

interface StepProps extends Pick<Props, 'onStep'> {
  icon: LucideIcon
  label: string
  /** Nothing at the end of the list. */
  content: Content | undefined
}

const StepButton = ({ icon, label, content, onStep }: StepProps) => (
  <IconButton
    category="iconNeutral"
    size="small"
    icon={icon}
    iconA11yMessage={label}
    disabled={!content}
    onClick={() => content && onStep(content)}
  />
)

/** The title, typed over in place. Enter saves the name of a stored content at once. */
const NameField = observer(function NameField({ editor }: { editor: ContentEditorStore }) {
  const { leave } = useFrame()
  const [isSaving, setIsSaving] = useState(false)
  const canSave = !editor.isCreate && editor.typedName !== undefined && editor.name.trim() !== ''
  const save = async () => {
    if (!canSave || isSaving) return
    setIsSaving(true)
    try {
      await editor.onSaveContentName()
      // Whoever frames the editor waits for the name. What else has changed is asked about first.
      if (editor.options.embed) leave?.('cancel')
    } catch (failure) {
      notificationHelper.showError(
        readSaveFailure(failure) ?? t('LIBRARY.ERRORS.RENAME', 'The new name wasn’t saved. Please try again.'),
      )
    }
    setIsSaving(false)
  }
  return (
    <div className={styles.nameField}>
      <input
        className={styles.name}
        aria-label={t('COMMON.LABELS.NAME', 'Name')}
        dir="auto"
        value={editor.name}
        placeholder={editor.isGone ? '' : editor.defaultName || t('LIBRARY.LABELS.ENTER_NAME', 'Enter content name')}
        maxLength={255}
        readOnly={editor.isReadOnly || !editor.isLoaded || editor.isSaving}
        onChange={({ target }) => editor.typeName(target.value)}
        onKeyDown={(event) => {
          if (event.key !== 'Enter' || !canSave) return
          event.preventDefault()
          void save()
        }}
      />
      {canSave && (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Check}
          iconA11yMessage={t('LIBRARY.ACTIONS.SAVE_NAME', 'Save the name')}
          loading={isSaving}
          onClick={() => void save()}
        />
      )}
    </div>
  )
})
