import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import type { MediaReference, WidgetData } from '~/data/theme/homepage'
import type { MediaFile } from '~/data/uploads/media-file'
import { Select } from '~/kit/fields/select'
import { widerStack } from '~/kit/styles/arranging.css'
import { FeedPicker } from '~/parts/feeds/feed-picker'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { change } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { PageAddressField } from './page-address-field'

interface Props {
  data: WidgetData['Banner']
  onUploadStateChange(isUploading: boolean): void
  /** What home pages settle about posts, in place of the choice of feeds that communities have. */
  postFields?: ReactNode
}

/** One large picture, film or page, or posts in turn. */
export const BannerForm = observer(function BannerForm({ data, onUploadStateChange, postFields }: Props) {
  const { contentType, filter } = data
  return (
    <div className={widerStack}>
      <Select
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.WEB.SHOWS', 'What it shows')}
        options={listTypes()}
        value={contentType === 'Undefined' ? null : (contentType ?? null)}
        onChange={(chosen) => change(data, { contentType: chosen })}
      />
      {contentType === 'Media' && <BannerMedia data={data} onUploadStateChange={onUploadStateChange} />}
      {contentType === 'Link' && <PageAddressField value={data.url} onChange={(url) => change(data, { url })} />}
      {(contentType === 'Feed' || contentType === 'FeaturedPosts') &&
        (postFields ?? (
          <FeedPicker
            label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.FEEDS', 'Only from these')}
            feedIds={filter?.feedIds ?? []}
            onChange={(feeds) => change(data, { filter: { ...filter, feedIds: feeds.map(({ id }) => id) } })}
          />
        ))}
    </div>
  )
})

const listTypes = () =>
  [
    { value: 'Media', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.MEDIA', 'A picture or a video') },
    { value: 'Link', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.PAGE', 'A web page') },
    { value: 'Feed', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.NEWEST', 'The newest posts') },
    { value: 'FeaturedPosts', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.FEATURED', 'Featured posts') },
  ] as const

const BannerMedia = observer(function BannerMedia({ data, onUploadStateChange }: Omit<Props, 'postFields'>) {
  const [chosen, setChosen] = useState<MediaFile>()
  const [stored] = data.mediaCollection ?? []
  return (
    <MediaChooser
      label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.BANNER.MEDIA', 'A picture or a video')}
      maxFiles={1}
      fileTypes={['image', 'video']}
      value={stored ? [fileOf(stored, chosen)] : []}
      onProcessing={onUploadStateChange}
      onChange={([file]) => {
        setChosen(file)
        change(data, { mediaCollection: file ? [referTo(file)] : [] })
      }}
    />
  )
})

const referTo = ({ source, path, id }: MediaFile): MediaReference =>
  source === 'upload' ? { workspaceUrl: path } : { contentId: id }

/** What was just chosen brings its own picture; what is stored has an address. */
function fileOf({ contentId, contentUrl, workspaceUrl }: MediaReference, chosen: MediaFile | undefined): MediaFile {
  const isChosen = chosen && (workspaceUrl ? chosen.path === workspaceUrl : chosen.id === contentId)
  if (isChosen) return chosen
  return {
    id: contentId ?? workspaceUrl ?? '',
    name: t('UPLOADS.LABELS.PICTURE', 'Picture'),
    source: 'library',
    type: 'image',
    thumbnailUrl: imagePreview(contentId) ?? contentUrl ?? workspaceUrl,
  }
}
