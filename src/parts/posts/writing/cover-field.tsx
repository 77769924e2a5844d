import { ImagePlus, RotateCw, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Attachments } from '~/data/posts/writing/attachments'
import { chooseFiles } from '~/data/posts/writing/file-kinds'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { FieldError } from '~/kit/fields/field-frame'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './cover-field.css'

/** The picture of an event. Another one takes its place. */
export const CoverField = observer(function CoverField({ cover }: { cover: Attachments }) {
  const [picture] = cover.items
  const choose = async () => {
    const [file] = await chooseFiles('pictures')
    if (!file) return
    if (cover.items[0]) cover.removeAttachment(cover.items[0])
    cover.add([file], FeedEnums.EmbedType.Inline)
  }
  const label = t('EMPLOYEEAPP.EVENTS.ACTIONS.ADD_COVER', 'Add a cover picture')
  if (!picture) {
    return (
      <Button category="secondary" icon={ImagePlus} onClick={() => void choose()}>
        {label}
      </Button>
    )
  }
  const { name, pictureUrl, state, upload, problem } = picture
  return (
    <div className={styles.cover}>
      {pictureUrl && <img className={styles.picture} src={pictureUrl} alt={name} draggable={false} />}
      {state === 'uploading' && (
        <ProgressBar className={styles.progress} value={upload?.progress() ?? 0} label={name} />
      )}
      <div className={styles.buttons}>
        {state === 'failed' && (
          <IconButton
            category="overlay"
            size="small"
            icon={RotateCw}
            aria-label={t('EMPLOYEEAPP.POSTS.ACTIONS.RETRY_FILE', 'Try again: {{name}}', { name })}
            onClick={() => cover.tryAgain(picture)}
          />
        )}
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
          aria-label={t('EMPLOYEEAPP.POSTS.ACTIONS.REMOVE_FILE', 'Remove {{name}}', { name })}
          onClick={() => cover.removeAttachment(picture)}
        />
      </div>
      {problem && <FieldError>{problem}</FieldError>}
    </div>
  )
})
