import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ImageCropper } from '~/kit/media/image-cropper'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { drawOnCanvas, encodeCanvas, loadPicture, type PictureSection } from '~/platform/files/pictures'
import { t } from '~/platform/texts/texts'

/** Takes the chosen section out of a picture, and stays until it is saved. */
export default function ImageCropDialog({ resolve, close, dismiss }: DialogProps<'imageCropModal'>) {
  const { imageSrc, imageName, title, aspect, save } = resolve
  const section = useRef<PictureSection>(undefined)
  const [state, setState] = useState<'loading' | 'ready' | 'saving' | 'unreadable'>('loading')
  const [hasFailed, setHasFailed] = useState(false)

  async function cropAndSave() {
    if (!section.current) return
    setState('saving')
    setHasFailed(false)
    try {
      await save(await cropPicture(imageSrc, section.current, imageName))
      close()
    } catch {
      setState('ready')
      setHasFailed(true)
    }
  }

  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={wideStack}>
        {hasFailed && (
          <BannerAlert
            type="negative"
            message={t('EMPLOYEEAPP.USER_PROFILE.ERRORS.COVER', 'The picture wasn’t saved. Please try again.')}
          />
        )}
        {state === 'unreadable' ? (
          <p role="alert">
            {t(
              'EMPLOYEEAPP.USER_PROFILE.ERRORS.UNREADABLE',
              'This picture can’t be read here. A JPEG or PNG file will do.',
            )}
          </p>
        ) : (
          <ImageCropper
            imageSrc={imageSrc}
            aspect={aspect}
            onError={() => setState('unreadable')}
            onCropComplete={(chosen) => {
              section.current = chosen
              setState((now) => (now === 'loading' ? 'ready' : now))
            }}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          onClick={cropAndSave}
          loading={state === 'saving'}
          disabled={state === 'loading' || state === 'unreadable'}
        >
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** A picture of its own, in the section's size. */
async function cropPicture(address: string, section: PictureSection, name: string): Promise<File> {
  const type = 'image/jpeg'
  const canvas = drawOnCanvas(await loadPicture(address), section, type, section)
  return new File([await encodeCanvas(canvas, type)], `${name.replace(/\.\w+$/, '')}.jpeg`, { type })
}
