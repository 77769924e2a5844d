import { Ellipsis, FolderOpen, Sparkles, SquarePlus, Upload } from 'lucide-react'
import type { ReactNode } from 'react'
import { FileTrigger } from 'react-aria-components/FileTrigger'
import { toAcceptFilter } from '~/data/uploads/file-checks'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Menu } from '~/kit/overlays/menu'
import { mediaQueries } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import { DropArea } from './drop-area'
import * as styles from './media-chooser.css'

interface Props {
  /** What the files are for. */
  label: ReactNode
  accepted: Parameters<typeof toAcceptFilter>[0]
  isSingle: boolean
  isFull: boolean
  isInvalid: boolean
  /** Each way is offered to those who can go it. */
  onFiles?(files: File[]): void
  onBrowse?(): void
  onCreate?(): void
  onMakePicture?(): void
}

/** Where files come from: the device, the library, or a machine that makes them. */
export function WaysToFiles({ label, accepted, isSingle, isFull, isInvalid, onFiles, onBrowse, ...others }: Props) {
  const canDrop = useMediaQuery(mediaQueries.hoverEnabled)
  return (
    <DropArea onFiles={(files) => onFiles?.(files)} disabled={isFull || !onFiles} isInvalid={isInvalid}>
      {canDrop && onFiles && (
        <span className={styles.dropText}>
          {isSingle ? t('UPLOADS.LABELS.DROP_FILE', 'Drop a file here') : t('UPLOADS.LABELS.DROP', 'Drop files here')}
        </span>
      )}
      {onFiles && (
        <FileTrigger
          acceptedFileTypes={[toAcceptFilter(accepted)]}
          allowsMultiple={!isSingle}
          onSelect={(chosen) => chosen && onFiles([...chosen])}
        >
          <Button category="blind" size="small" icon={Upload} disabled={isFull}>
            {isSingle ? t('UPLOADS.ACTIONS.CHOOSE_FILE', 'Choose a file') : t('FORMS.UPLOAD.CHOOSE', 'Choose files')}
          </Button>
        </FileTrigger>
      )}
      {onBrowse && (
        <Button category="blind" size="small" icon={FolderOpen} disabled={isFull} onClick={onBrowse}>
          {t('LIBRARY.ACTIONS.FROM_LIBRARY', 'From the library')}
        </Button>
      )}
      <OtherWays label={label} isFull={isFull} {...others} />
    </DropArea>
  )
}

function OtherWays({ label, isFull, onCreate, onMakePicture }: Omit<Props, 'accepted' | 'isSingle' | 'isInvalid'>) {
  const create = {
    value: 'create',
    label: t('LIBRARY.ACTIONS.CREATE_CONTENT', 'Create something new'),
    icon: SquarePlus,
  }
  const picture = { value: 'picture', label: t('LIBRARY.ACTIONS.MAKE_PICTURE', 'Have a picture made'), icon: Sparkles }
  const items = [...(onCreate ? [create] : []), ...(onMakePicture ? [picture] : [])]
  if (items.length === 0) return null
  return (
    <Menu items={items} title={label} onAction={(way) => (way === 'create' ? onCreate?.() : onMakePicture?.())}>
      <IconButton
        category="iconNeutral"
        size="small"
        icon={Ellipsis}
        disabled={isFull}
        iconA11yMessage={t('UPLOADS.ACTIONS.OTHER_WAYS', 'Other ways to a file')}
      />
    </Menu>
  )
}
