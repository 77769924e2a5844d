import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import type { EmailLook } from '~/data/notifications/email-look'
import type { MediaFile } from '~/data/uploads/media-file'
import { ColorField } from '~/kit/fields/color-field'
import { imagePreview } from '~/platform/requests/media-addresses'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { MediaChooser } from '../uploads/media-chooser'
import { AdditionalTextFields } from './additional-text-fields'
import * as styles from './email-look.css'
import { NotificationEmailPreview } from './notification-email-preview'

interface Props {
  look: EmailLook
  /** Gets only what has changed. */
  onChange: (changed: EmailLook) => void
  /** While a logo is on its way, the form isn't complete. */
  onProcessing?: (isProcessing: boolean) => void
  /** Services that keep no `logoContentUrl` take a logo from the library only. */
  allowUpload?: boolean
  /** Further fields, below the logo and the colour. */
  children?: ReactNode
}

/**
 * Logo, colour and text of the organisation's e-mails, beside an e-mail that has them:
 *
 *     <EmailLookFields look={draft.model} onChange={(changed) => change(draft.model, changed)} />
 */
export const EmailLookFields = observer(function EmailLookFields({
  look,
  onChange,
  onProcessing,
  allowUpload,
  children,
}: Props) {
  /** A logo that was just chosen brings its picture. */
  const [chosen, setChosen] = useState<MediaFile>()
  const logo = findLogo(look, chosen)
  const onLogoUploadChange = ([file]: MediaFile[]) => {
    setChosen(file)
    onChange(storeLogo(file))
  }
  return (
    <div className={styles.form}>
      <div className={styles.fields}>
        <MediaChooser
          label={t('NOTIFICATIONS.EMAIL.LOGO', 'Logo')}
          maxFiles={1}
          fileTypes={['image']}
          showsWholePicture
          allowUpload={allowUpload}
          value={logo ? [logo] : []}
          onProcessing={onProcessing}
          onChange={onLogoUploadChange}
        />
        <ColorField
          label={t('NOTIFICATIONS.EMAIL.COLOR', 'Color')}
          clearable
          value={look.accentColor ?? ''}
          onChange={(accentColor) => onChange({ accentColor: accentColor || null })}
        />
        {children}
        <AdditionalTextFields
          text={look.additionalText}
          position={look.additionalTextPosition}
          onChange={({ text: additionalText, position: additionalTextPosition }) =>
            onChange({ additionalText, additionalTextPosition })
          }
        />
      </div>
      <NotificationEmailPreview look={look} logoUrl={logo?.thumbnailUrl} />
    </div>
  )
})

const storeLogo = (file: MediaFile | undefined): EmailLook =>
  file?.source === 'upload'
    ? { logoContentId: null, logoContentUrl: file.path }
    : { logoContentId: file?.id ?? null, logoContentUrl: null }

function findLogo({ logoContentId: id, logoContentUrl: path }: EmailLook, chosen?: MediaFile): MediaFile | undefined {
  if (chosen && (id ? chosen.id === id : path && chosen.path === path)) return chosen
  const name = t('NOTIFICATIONS.EMAIL.LOGO', 'Logo')
  const thumbnailUrl = imagePreview(id, RAZEnums.ImageProfile.Low)
  if (id && thumbnailUrl) return { id, name, type: 'image', source: 'library', thumbnailUrl }
  return path ? { id: path, name, type: 'image', source: 'upload', path, thumbnailUrl: path } : undefined
}
