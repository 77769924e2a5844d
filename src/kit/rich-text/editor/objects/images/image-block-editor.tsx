import { ImagePlus, Images, Replace, TextCursorInput } from 'lucide-react'
import { useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { modalService } from '~/platform/dialogs'
import { askForFiles } from '~/platform/files/file-chooser'
import type { TextImage } from '~/platform/texts/rich-text'
import { layOutPictures } from '../../../image-block'
import type { BlockComponentProps } from '../../editor-plugin'
import { ObjectFrame } from '../frame/object-frame'
import { allAlignments, changeObject, dataOf, readObject } from '../object-data'
import { useTextUploads } from '../text-uploads'
import { GalleryEditor } from './gallery-editor'
import { getImageAcceptTypes, maxImageSize } from './image-files'
import { ImagePreview } from './image-preview'

/** One picture, or a gallery, while somebody writes the text around it. */
export function ImageBlockEditor({ block, blockProps }: BlockComponentProps) {
  const { translate } = useTranslations()
  const uploads = useTextUploads()
  const [isListOpen, setIsListOpen] = useState(false)
  const { images = [] } = dataOf(block)
  const [first] = images
  const isGallery = images.length > 1

  const readImages = () => readObject(blockProps).images ?? []
  const change = (next: TextImage[], allowUndo: boolean) => {
    if (next.length === 0) return blockProps.removeBlock()
    changeObject(blockProps, { images: next }, { allowUndo, alignments: alignmentsOf(next) })
  }
  const choose = async (multiple: boolean) => {
    const files = await askForFiles({ accept: getImageAcceptTypes(), multiple })
    return uploads.add(files, maxImageSize).map(({ id }) => ({ id }))
  }
  const add = async () => {
    const added = await choose(true)
    if (added.length > 0) change([...readImages(), ...added], false)
  }
  const replace = async () => {
    const [added] = await choose(false)
    if (added) change([added], true)
  }
  const describe = async () => {
    const options = {
      title: translate('Alt text'),
      placeholder: translate('What it shows, for those who can’t see it'),
      minLength: 0,
    }
    const resolve = { model: { name: first?.alt ?? '', options } }
    const alt = await modalService.ask({ component: 'renameModal', resolve })
    if (alt !== undefined)
      change(
        readImages().map((image) => ({ ...image, alt })),
        false,
      )
  }

  const list = { label: translate('Edit pictures'), icon: Images, run: () => setIsListOpen(true) }
  const altText = { label: translate('Alt text'), icon: TextCursorInput, run: describe }
  const files = [
    ...(isGallery ? [] : [{ label: translate('Replace'), icon: Replace, run: replace }]),
    { label: translate('Add pictures'), icon: ImagePlus, run: add },
  ]
  return (
    <ObjectFrame
      {...{ block, blockProps }}
      name={isGallery ? translate('Gallery') : translate('Picture')}
      alignments={alignmentsOf(images)}
      actions={[isGallery ? list : altText, ...(uploads.canSend ? files : [])]}
    >
      {isGallery ? (
        <div className={layOutPictures(images.length)}>
          {images.map((image, index) => (
            <ImagePreview key={image.id ?? index} image={image} isTile />
          ))}
        </div>
      ) : (
        <ImagePreview key={first?.id} image={first ?? {}} />
      )}
      <GalleryEditor
        isOpen={isListOpen}
        images={images}
        onImagesChange={change}
        onAdd={uploads.canSend ? add : undefined}
        onClose={() => setIsListOpen(false)}
      />
    </ObjectFrame>
  )
}

/** A gallery needs its room. */
const alignmentsOf = (images: readonly TextImage[]) => (images.length > 1 ? (['wide'] as const) : allAlignments)
