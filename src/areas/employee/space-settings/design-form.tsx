import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Community, CommunityChanges } from '~/data/feeds/community'
import type { Topic } from '~/data/feeds/topic'
import type { MediaFile } from '~/data/uploads/media-file'
import { PageSection } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { Draft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { LookField, type SpaceLook } from '~/parts/feeds/create/space-fields'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { emptyGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** How a topic or a community looks: its icon, and the picture at the top of its page. */
interface Design extends SpaceLook {
  banner: CommunityChanges['banner']
}

type Designed = Pick<Community & Topic, keyof Design>

export const designForm = {
  read: ({ iconColor, thumbnailURL, customThumbnailResourceId, banner }: Designed): Design => ({
    iconColor,
    thumbnailURL,
    customThumbnailResourceId,
    banner: banner?.contentId ? { contentId: banner.contentId } : null,
  }),
  /** What isn't sent stays, so a picture that gives way to another has to be emptied. */
  write: (changed: Partial<Design>) => ({
    ...changed,
    ...('thumbnailURL' in changed && { thumbnailURL: changed.thumbnailURL ?? '' }),
    ...('customThumbnailResourceId' in changed && {
      customThumbnailResourceId: changed.customThumbnailResourceId ?? emptyGuid(),
    }),
  }),
}

interface Props {
  type: 'Topic' | 'Community'
  space: Designed
  draft: Draft<Design>
}

export const DesignForm = observer(function DesignForm({ type, space, draft }: Props) {
  const { model } = draft
  const [isUploading, setIsUploading] = useState(false)
  return (
    <PageSection>
      <div className={`${widerStack} ${form}`}>
        <LookField type={type} details={{ ...model }} onChange={(changed) => change(model, changed)} />
        <BannerImageField
          stored={space.banner}
          banner={model.banner}
          onProcessing={setIsUploading}
          onChange={(banner) => change(model, { banner })}
        />
      </div>
      <DraftSaveBar draft={draft} isDisabled={isUploading} />
    </PageSection>
  )
})

interface BannerProps {
  /** As it was read, with its address. */
  stored: Designed['banner']
  banner: Design['banner']
  onProcessing(isUploading: boolean): void
  onChange(banner: Design['banner']): void
}

/** The picture at the top of its page: somebody's own, or one of the library. */
function BannerImageField({ stored, banner, onProcessing, onChange }: BannerProps) {
  const [chosen, setChosen] = useState<MediaFile>()
  const file = findFile(banner, chosen, stored?.contentUrl)
  return (
    <MediaChooser
      label={t('EMPLOYEEAPP.PAGES.BANNER_IMAGE.LABEL', 'Picture at the top of its page')}
      maxFiles={1}
      fileTypes={['image']}
      value={file ? [file] : []}
      onProcessing={onProcessing}
      onChange={([picked]) => {
        setChosen(picked)
        onChange(picked ? storeBanner(picked) : null)
      }}
    />
  )
}

const storeBanner = ({ source, path, id }: MediaFile): Design['banner'] =>
  source === 'upload' ? { workspaceUrl: path } : { contentId: id }

/** The one that was just chosen brings its picture; the stored one has an address. */
function findFile(
  banner: Design['banner'],
  chosen: MediaFile | undefined,
  thumbnailUrl: string | undefined,
): MediaFile | undefined {
  if (!banner) return undefined
  const { contentId, workspaceUrl } = banner
  if (chosen && (chosen.id === contentId || chosen.path === workspaceUrl)) return chosen
  const name = t('EMPLOYEEAPP.PAGES.BANNER_IMAGE.NAME', 'Picture')
  return { id: contentId ?? '', name, type: 'image', source: 'library', thumbnailUrl }
}
