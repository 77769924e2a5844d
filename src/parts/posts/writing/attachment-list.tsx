import { Ellipsis, RotateCw, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Attachments, WrittenAttachment } from '~/data/posts/writing/attachments'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable, type PressableProps } from '~/kit/buttons/pressable'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { Menu } from '~/kit/overlays/menu'
import { Thumbnail } from '~/kit/media/thumbnail'
import { stack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { FileRow } from '~/parts/uploads/file-row'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { arrayToLabel, filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './attachment-list.css'

const { Inline, Download } = FeedEnums.EmbedType

/** The files of a post that somebody is writing: what it shows as pictures, and below them what it offers. */
export const AttachmentList = observer(function AttachmentList({ attachments }: { attachments: Attachments }) {
  const shown = attachments.items.filter(({ embedType }) => embedType === Inline)
  const offered = attachments.items.filter(({ embedType }) => embedType === Download)
  return (
    <>
      {shown.length > 0 && (
        <ul className={styles.pictures} aria-label={t('EMPLOYEEAPP.POSTS.LABELS.PICTURES', 'Pictures and videos')}>
          {shown.map((attachment) => (
            <PictureTile key={attachment.id} {...{ attachment, attachments }} />
          ))}
        </ul>
      )}
      {offered.length > 0 && (
        <ul className={stack} aria-label={t('EMPLOYEEAPP.POSTS.LABELS.FILES', 'Files')}>
          {offered.map((attachment) => (
            <OfferedFile key={attachment.id} {...{ attachment, attachments }} />
          ))}
        </ul>
      )}
    </>
  )
})

/** Names what was still on its way when the page ended. */
export const LostFiles = ({ names }: { names: readonly string[] }) =>
  names.length > 0 && (
    <p className={soft}>
      {t('EMPLOYEEAPP.POSTS.LABELS.LOST_FILES', 'These weren’t uploaded yet, so please add them again: {{names}}.', {
        names: arrayToLabel([...names]),
      })}
    </p>
  )

interface Props {
  attachment: WrittenAttachment
  attachments: Attachments
}

const PictureTile = observer(function PictureTile({ attachment, attachments }: Props) {
  const { name, contentType, state, problem, upload, pictureUrl = upload?.thumbnailUrl } = attachment
  return (
    <li className={styles.tile} title={problem}>
      <Thumbnail imageSrc={pictureUrl} kind={contentType === 'Video' ? 'video' : 'image'} size={104} alt={name} />
      {state === 'uploading' && (
        <ProgressBar className={styles.progress} value={upload?.progress() ?? 0} label={sendingLabel(name)} />
      )}
      {state === 'failed' && (
        <Pressable
          className={styles.retry}
          aria-label={retryLabel(name)}
          onClick={() => attachments.tryAgain(attachment)}
        >
          <Icon path={RotateCw} size={20} />
          {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
        </Pressable>
      )}
      {state === 'refused' && (
        <span role="alert" className={styles.problem}>
          {problem}
        </span>
      )}
      <FileMenu {...{ attachment, attachments }} isOnPicture />
    </li>
  )
})

const OfferedFile = observer(function OfferedFile({ attachment, attachments }: Props) {
  const { name, size, state, problem, upload, pictureUrl = upload?.thumbnailUrl } = attachment
  return (
    <FileRow
      name={name}
      picture={pictureUrl}
      state={
        state === 'uploading' ? (
          <ProgressBar value={upload?.progress() ?? 0} label={sendingLabel(name)} />
        ) : (
          <span className={problem ? styles.wrong : styles.size}>{problem ?? (size > 0 ? filesize(size) : '')}</span>
        )
      }
    >
      {state === 'failed' && (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={RotateCw}
          aria-label={retryLabel(name)}
          onClick={() => attachments.tryAgain(attachment)}
        />
      )}
      <FileMenu {...{ attachment, attachments }} />
    </FileRow>
  )
})

/** Only a button where there is nothing else to do than to take the file out. */
const FileMenu = observer(function FileMenu({ attachment, attachments, isOnPicture = false }: MenuProps) {
  const { name, embedType, state } = attachment
  const other = embedType === Inline ? Download : Inline
  const remove = t('EMPLOYEEAPP.POSTS.ACTIONS.REMOVE_FILE', 'Remove {{name}}', { name })
  if (state === 'failed' || !attachments.canEmbed(attachment, other)) {
    return (
      <FileButton
        isOnPicture={isOnPicture}
        icon={X}
        aria-label={remove}
        onClick={() => attachments.removeAttachment(attachment)}
      />
    )
  }
  const onAttachmentContextMenuClick = (action: string) =>
    action === 'remove' ? attachments.removeAttachment(attachment) : attachments.embed(attachment, other)
  const change =
    other === Download
      ? t('EMPLOYEEAPP.POSTS.ACTIONS.OFFER_FILE', 'Offer as a file')
      : t('EMPLOYEEAPP.POSTS.ACTIONS.SHOW_FILE', 'Show in the post')
  return (
    <Menu
      title={name}
      items={[
        { value: other, label: change },
        { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), isNegative: true },
      ]}
      onAction={onAttachmentContextMenuClick}
    >
      <FileButton
        isOnPicture={isOnPicture}
        icon={Ellipsis}
        aria-label={t('EMPLOYEEAPP.POSTS.ACTIONS.MORE_FILE', 'More about {{name}}', { name })}
      />
    </Menu>
  )
})

interface MenuProps extends Props {
  isOnPicture?: boolean
}

/** On a picture it covers little, and can be hit all the same. */
const FileButton = ({ isOnPicture, icon, ...button }: PressableProps & { isOnPicture: boolean; icon: IconShape }) =>
  isOnPicture ? (
    <Pressable {...button} className={styles.corner}>
      <span className={styles.sign}>
        <Icon path={icon} size={16} />
      </span>
    </Pressable>
  ) : (
    <IconButton {...button} category="iconNeutral" size="small" icon={icon} />
  )

const sendingLabel = (name: string) => t('EMPLOYEEAPP.POSTS.LABELS.SENDING_FILE', 'Sending {{name}}', { name })
const retryLabel = (name: string) => t('EMPLOYEEAPP.POSTS.ACTIONS.RETRY_FILE', 'Try again: {{name}}', { name })
