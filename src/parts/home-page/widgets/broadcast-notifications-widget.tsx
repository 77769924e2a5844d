import { RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ActiveBroadcast } from '~/data/broadcasts/broadcast'
import { activeBroadcastClient } from '~/data/broadcasts/active-broadcast-client'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BannerAlert } from '~/kit/media/banner-alert'
import { Thumbnail } from '~/kit/media/thumbnail'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { cardLink } from '~/kit/styles/surfaces.css'
import { cutOffAfterTwo, text } from '~/kit/styles/text.css'
import { radii } from '~/kit/styles/tokens'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { timeago } from '~/platform/time/format'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import * as styles from './broadcast-notifications-widget.css'

type Props = HomeWidgetProps<'BroadcastNotifications'>

/** What the organisation has to say to everybody now. */
export default observer(function BrowseHomeBroadcastNotificationsWidget(properties: Props) {
  const { isLoading, finish } = useFirstLoad(properties)
  const { result: broadcasts, hasFailed, reload } = useLoaded(readBroadcasts, (found) => finish(found?.length !== 0))
  return (
    // They speak for themselves: the title is for screen readers.
    <WidgetSection
      title={translatedText(properties.widget, 'name')}
      options={{ title: { show: false } }}
      isLoading={isLoading}
    >
      {isLoading && (
        <div className={styles.notice}>
          <Skeleton height={72} borderRadius={radii.lg} />
        </div>
      )}
      {hasFailed && (
        <BannerAlert
          type="warning"
          message={t('EMPLOYEEAPP.HOME.LABELS.BROADCASTS_NOT_LOADED', 'The notices didn’t load.')}
        >
          <Button category="blind" size="small" icon={RotateCw} onClick={reload}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        </BannerAlert>
      )}
      <ul className={styles.list}>
        {broadcasts?.map((broadcast) => (
          <li key={broadcast.id}>
            <FailsAlone record={broadcast}>
              <Notice
                broadcast={broadcast}
                onOpen={() => void broadcastsHelper.openBroadcast(broadcasts, broadcast.id)}
              />
            </FailsAlone>
          </li>
        ))}
      </ul>
    </WidgetSection>
  )
})

const readBroadcasts = () => activeBroadcastClient.getMyActiveBroadcasts().map(({ items }) => items)

function Notice({ broadcast, onOpen }: { broadcast: ActiveBroadcast; onOpen(): void }) {
  const { priority, activatedAt, thumbnailUrl, content } = broadcast
  const isCritical = priority === BroadcastEnums.Priority.Critical
  const message = plainTextOf(content?.message)
  const title = broadcastsHelper.getTitle(broadcast)
  return (
    <article className={isCritical ? styles.critical : styles.notice}>
      <Thumbnail imageSrc={thumbnailUrl} kind="broadcast" size={72} className={styles.picture} />
      <div className={styles.words}>
        <p className={styles.facts}>
          {isCritical && <b>{t('EMPLOYEEAPP.BROADCASTS.LABELS.CRITICAL', 'Important')}</b>}
          <bdi>{timeago(activatedAt)}</bdi>
        </p>
        <h3 className={text.heading5} dir="auto">
          <Pressable className={cardLink} onClick={onOpen}>
            {title}
          </Pressable>
        </h3>
        {message && (
          <p className={cutOffAfterTwo} dir="auto">
            {message}
          </p>
        )}
      </div>
    </article>
  )
}

/** Nothing of it runs or is loaded. Paragraphs follow each other. */
function plainTextOf(markup = ''): string {
  const spaced = markup.replaceAll(/<\/(?:p|li|div|h\d)>|<br\s*\/?>/gi, '$& ')
  return new DOMParser().parseFromString(spaced, 'text/html').body.textContent.trim()
}
