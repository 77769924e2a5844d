import { ImagePlus, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { createTextFileSender } from '~/data/uploads/text-files'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { AiButtonGenerateMedia } from '~/parts/ai/ai-screens'
import { askForFiles } from '~/platform/files/file-chooser'
import { readFailure } from '~/platform/requests/failure-texts'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { escapeHtml } from '~/platform/texts/markup'
import { plainTextOf } from '~/platform/texts/rich-text'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useEditing } from './editing'
import * as styles from './editor.css'

/** The picture with which people find a page. Another one takes its place. */
export const Cover = observer(function Cover() {
  const { draft } = useEditing()
  const [sendFile] = useState(createTextFileSender)
  /** What is on its way, or has come from here: nobody has to load that again. */
  const [sent, setSent] = useState<{ preview: string; address?: string; fraction: number }>()
  const cover = draft.text.attachments?.find(({ key }) => key === 'bannerImageUrl')
  const isUnderWay = sent !== undefined && sent.address === undefined
  const address =
    cover && (cover.contentUrl ?? cover.workspaceUrl ?? (cover.contentId && getContentUrl(cover.contentId)))
  const isOwn = sent && (isUnderWay || cover?.workspaceUrl === sent.address)
  const picture = isOwn ? sent.preview : address

  const choose = async () => {
    const [file] = await askForFiles({ accept: 'image/*', multiple: false })
    if (!file) return
    const preview = URL.createObjectURL(file)
    setSent({ preview, fraction: 0 })
    try {
      const workspaceUrl = await sendFile(file, (fraction) => setSent({ preview, fraction }))
      setSent({ preview, address: workspaceUrl, fraction: 1 })
      draft.setCover({ workspaceUrl, contentUrl: workspaceUrl })
    } catch (failure) {
      setSent(undefined)
      notificationHelper.showError(
        escapeHtml(readFailure(failure) ?? t('UPLOADS.ERRORS.FAILED', 'Failed to upload the file.')),
      )
    }
  }
  if (!picture) {
    return (
      <>
        <Button category="blind" size="small" icon={ImagePlus} disabled={draft.isLocked} onClick={() => void choose()}>
          {t('EMPLOYEEAPP.EVENTS.ACTIONS.ADD_COVER', 'Add a cover picture')}
        </Button>
        <AiButtonGenerateMedia
          options={{ textSelection: describeText(draft), imageSize: 'largeLandscape' }}
          onSubmit={(workspaceUrl) => draft.setCover({ workspaceUrl, contentUrl: workspaceUrl })}
        />
      </>
    )
  }
  return (
    <div className={styles.coverPlace}>
      <img className={styles.cover} src={picture} alt="" draggable={false} />
      {isUnderWay && (
        <ProgressBar
          className={styles.coverProgress}
          value={sent.fraction}
          label={t('EMPLOYEEAPP.PAGES.LABELS.COVER', 'Cover picture')}
        />
      )}
      {!draft.isLocked && !isUnderWay && (
        <div className={styles.coverButtons}>
          <IconButton
            category="overlay"
            size="small"
            icon={ImagePlus}
            aria-label={t('EMPLOYEEAPP.EVENTS.ACTIONS.CHANGE_COVER', 'Choose another cover picture')}
            onClick={() => void choose()}
          />
          <IconButton
            category="overlay"
            size="small"
            icon={X}
            aria-label={t('EMPLOYEEAPP.PAGES.ACTIONS.REMOVE_COVER', 'Remove the cover picture')}
            onClick={() => {
              setSent(undefined)
              draft.setCover(undefined)
            }}
          />
        </div>
      )}
    </div>
  )
})

/** What a picture for it would show. */
const describeText = ({ text }: ReturnType<typeof useEditing>['draft']): string =>
  [text.title, plainTextOf(text.content ?? {})].filter(Boolean).join('\n').slice(0, 2000)
