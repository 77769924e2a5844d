import { observer } from 'mobx-react-lite'
import type { AppLink } from '~/data/app-links/app-link'
import { appLinksUIService } from '~/data/app-links/app-links-ui-service'
import { CardRow, CardRowSkeleton } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Thumbnail } from '~/kit/media/thumbnail'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { askTwice } from '~/platform/session/ask-again'
import { translatedText } from '~/platform/texts/variations'
import * as styles from './my-app-links.css'

interface Props {
  /** The most to show; 0 for all. */
  count?: number
  /** Shows none while app links are switched off for the account. */
  requireModule?: boolean
  /** Beside each other, to be pushed along with a finger. */
  isStrip?: boolean
  /** Hears once how many there are. Links that can't be read count as none. */
  onLoad?: (appCount: number) => void
}

/** The links to other apps that are on the signed-in person's home page. */
export const BrowseHomeMyAppLinks = observer(function BrowseHomeMyAppLinks(properties: Props) {
  const { count = 0, requireModule = true, isStrip = false, onLoad } = properties
  const choose = (all: AppLink[]) => (count > 0 ? all.slice(0, count) : all)
  const { result: all } = useLoaded(
    () => askTwice(() => readAppLinks(requireModule)).catch(() => []),
    (all = []) => onLoad?.(choose(all).length),
  )
  const links = all && choose(all)
  return (
    <ul className={isStrip ? styles.strip : styles.list}>
      {links?.map((link) => (
        <FailsAlone key={link.id} record={link}>
          <LinkRow link={link} />
        </FailsAlone>
      )) ?? Array.from({ length: 4 }, (_, index) => <CardRowSkeleton key={index} />)}
    </ul>
  )
})

const LinkRow = observer(function LinkRow({ link }: { link: AppLink }) {
  const { thumbnailUrl, iconClass, color, category } = link
  return (
    <CardRow
      picture={<Thumbnail imageSrc={thumbnailUrl} iconPath={iconClass} iconColor={color || undefined} size={48} />}
      title={translatedText(link, 'name')}
      subtitle={category?.name}
      onClick={() => void appLinksUIService.openAppLink(link)}
    />
  )
})

async function readAppLinks(requireModule: boolean): Promise<AppLink[]> {
  const isEnabled = !requireModule || (await appLinksUIService.getAppLinksEnabled())
  return isEnabled ? appLinksUIService.getPromotedAppLinks() : []
}
