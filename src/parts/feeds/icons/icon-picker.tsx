import { Trash2, Upload } from 'lucide-react'
import { useState } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import { Radio, RadioGroup } from 'react-aria-components/RadioGroup'
import { findPicture, getChannelIconsUrl } from '~/data/channels/channel-picture'
import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import { createUploader } from '~/data/uploads/uploader'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Thumbnail } from '~/kit/media/thumbnail'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import * as styles from './icons.css'
import { type OfferedIcon, readUploadedId } from './icon-choice'

interface Props {
  label: string
  icons: readonly OfferedIcon[]
  /** Banners. */
  areWide?: boolean
  /** Whether people can bring a picture of their own. */
  allowUpload?: boolean
  selectedIcon: OfferedIcon
  /** What signs are painted in, as CSS writes it. */
  selectedColor: string
  onChange(icon: OfferedIcon): void
}

/** The picture of a channel or a group: one of those that come with the console, or one's own. */
export function RazIconPicker({
  label,
  icons,
  areWide = false,
  allowUpload = true,
  selectedIcon,
  selectedColor,
  onChange,
}: Props) {
  const [uploaded, setUploaded] = useState(selectedIcon.isUploaded ? selectedIcon : undefined)
  const [isUploading, setIsUploading] = useState(false)
  const [error, setError] = useState<string>()
  const iconList = uploaded ? [uploaded, ...icons] : icons

  const send = (files: File[]) => {
    const fail = (message: string) => {
      setIsUploading(false)
      setError(message)
    }
    const uploader = createUploader({
      acceptedFileTypes: ['image'],
      singleFile: true,
      onFilesSubmitted: () => setIsUploading(true),
      onFileAdded: ({ file }) => file.error && fail(file.error),
      onFileError: (_, message) => fail(message),
      onFileUpload({ serverResponse }) {
        const id = readUploadedId(serverResponse)
        if (!id) return fail(t('CHANNELS.ERRORS.ICON', 'The server encountered an error uploading the icon.'))
        setIsUploading(false)
        const icon = { id, thumbnail: imagePreview(id, RAZEnums.ImageProfile.Low), isUploaded: true }
        setUploaded(icon)
        onChange(icon)
      },
    })
    setError(undefined)
    uploader.setTarget(getChannelIconsUrl())
    uploader.addFiles(files.slice(0, 1))
  }
  const remove = () => {
    setUploaded(undefined)
    if (selectedIcon.id === uploaded?.id) onChange(icons[0] ?? {})
  }

  return (
    <FieldFrame label={label} error={error} isGroup>
      {(names) => (
        <>
          <RadioGroup
            {...names}
            orientation="horizontal"
            className={areWide ? styles.banners : styles.icons}
            value={keyOf(selectedIcon)}
            onChange={(key) => onChange(iconList.find((icon) => keyOf(icon) === key) ?? {})}
          >
            {iconList.map((icon, index) => (
              <Radio key={keyOf(icon)} value={keyOf(icon)} aria-label={nameOf(icon, index)} className={styles.icon}>
                <IconPicture icon={icon} color={selectedColor} />
              </Radio>
            ))}
          </RadioGroup>
          {uploaded ? (
            <Button category="blind" size="small" icon={Trash2} className={styles.ownWidth} onClick={remove}>
              {t('CHANNELS.ACTIONS.REMOVE_ICON', 'Remove your picture')}
            </Button>
          ) : allowUpload ? (
            <FileTrigger acceptedFileTypes={['image/*']} onSelect={(files) => files && send([...files])}>
              <Button category="blind" size="small" icon={Upload} loading={isUploading} className={styles.ownWidth}>
                {t('CHANNELS.ACTIONS.UPLOAD_ICON', 'Use your own picture')}
              </Button>
            </FileTrigger>
          ) : null}
        </>
      )}
    </FieldFrame>
  )
}

function IconPicture({ icon: { thumbnail }, color }: { icon: OfferedIcon; color: string }) {
  if (!thumbnail) return <span className={styles.noPicture}>{t('CHANNELS.LABELS.NO_ICON', 'None')}</span>
  const sign = feedIconHelper.findSingleToneIcon(thumbnail)
  if (sign) return <Thumbnail iconPath={sign} iconColor={color || undefined} size={72} />
  return <img src={findPicture(thumbnail)} alt="" className={styles.picture} />
}

const keyOf = ({ id, thumbnail }: OfferedIcon) => id || thumbnail || 'none'

/** The signs' files are named after what they show. */
function nameOf({ thumbnail, isUploaded, name: given }: OfferedIcon, index: number): string {
  if (given) return given
  if (isUploaded) return t('CHANNELS.LABELS.OWN_PICTURE', 'Your own picture')
  if (!thumbnail) return t('CHANNELS.LABELS.NO_PICTURE', 'No picture')
  const name = /([^/]+)\.svg$/.exec(thumbnail)?.[1]
  return name?.replaceAll('-', ' ') ?? t('CHANNELS.LABELS.BANNER', 'Banner {{number}}', { number: index })
}
