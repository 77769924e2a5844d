import type { HomepageWidget } from '~/data/theme/homepage'
import { tintOfPicture } from '~/kit/media/picture-tint'
import type { HomeColumn } from '~/parts/home-page/columns'
import { imagePreview } from '~/platform/requests/media-addresses'

/** The colour of the first banner with a picture of its own. Without one, the page has the organisation's. */
export async function findTint(columns: HomeColumn[]): Promise<string | undefined> {
  const widgets = columns.flatMap((column) => column.widgets)
  const picture = imagePreview(widgets.flatMap(picturesIn)[0]?.contentId, 'image-small')
  return picture && tintOfPicture(picture)
}

function picturesIn({ type, config }: HomepageWidget) {
  if (type === 'Banner') return config.data.mediaCollection ?? []
  return type === 'HeroBanner' ? config.data.blocks.flatMap(({ mediaCollection = [] }) => mediaCollection) : []
}
