import { type ComponentProps, useState } from 'react'
import type { MediaReference } from '~/data/theme/homepage'
import type { MediaFile } from '~/data/uploads/media-file'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { MediaChooser } from './media-chooser'
import * as styles from './media-reference-field.css'

interface Props extends Omit<ComponentProps<typeof MediaChooser>, 'value' | 'onChange'> {
  value: readonly MediaReference[]
  onChange(references: MediaReference[]): void
  /** For logos, which nobody knows by their middle. */
  showsWholePictures?: boolean
}

/** Files for records that only say which content they mean, or where in a workspace a new file lies. */
export function MediaReferenceField({ value, onChange, showsWholePictures = false, ...chooser }: Props) {
  /** What somebody has just chosen brings its own name and picture. */
  const [chosen, setChosen] = useState<readonly MediaFile[]>([])
  const name = typeof chooser.label === 'string' ? chooser.label : t('UPLOADS.LABELS.PICTURE', 'Picture')
  return (
    <div className={showsWholePictures ? styles.wholePictures : undefined}>
      <MediaChooser
        {...chooser}
        value={value.map((reference) => chosen.find((file) => isMeant(file, reference)) ?? fileOf(reference, name))}
        onChange={(files) => {
          setChosen(files)
          onChange(files.map((file) => value.find((reference) => isMeant(file, reference)) ?? referTo(file)))
        }}
      />
    </div>
  )
}

const referTo = ({ source, path, id }: MediaFile): MediaReference =>
  source === 'upload' ? { workspaceUrl: path } : { contentId: id }

const isMeant = ({ id, path }: MediaFile, { contentId, workspaceUrl }: MediaReference): boolean =>
  workspaceUrl ? path === workspaceUrl : id === contentId

const fileOf = ({ contentId, contentUrl, workspaceUrl }: MediaReference, name: string): MediaFile => ({
  id: contentId ?? workspaceUrl ?? '',
  name,
  source: 'library',
  type: 'image',
  path: workspaceUrl,
  thumbnailUrl: imagePreview(contentId) ?? contentUrl ?? workspaceUrl,
})
