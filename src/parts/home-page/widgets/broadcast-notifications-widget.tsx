import { ArrowDown, RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { activeBroadcasts } from '~/data/broadcasts/active-broadcasts'
import type { ActiveBroadcast } from '~/data/broadcasts/broadcast'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import { plainTextOfHtml } from '~/data/posts/captions'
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
import { late } from '../layout/placed-widget.css'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import * as styles from './broadcast-notifications-widget.css'

type Props = HomeWidgetProps<'BroadcastNotifications'>

const { getRun, isCritical, isSentAs, leadWith, openBroadcast } = broadcastsHelper
const isBanner = isSentAs(BroadcastEnums.DisplayMode.Banner)

/**
 * What the organisation has to say to everybody now. What is over goes; what begins while people read stands behind a
 * button, since it would push away what they look at.
 */
export default observer(function BrowseHomeBroadcastNotificationsWidget(properties: Props) {
  const { isLoading, finish } = useFirstLoad(properties)
  const [knownRuns, setKnownRuns] = useState<string[]>([])
  const { result, hasFailed, reload } = useLoaded(activeBroadcasts.read, (found) => {
    setKnownRuns(found?.map(getRun) ?? [])
    finish(found?.length !== 0)
  })
  const all = result && leadWith(activeBroadcasts.items ?? result, isCritical, isBanner)
  const known = all?.filter((one) => knownRuns.includes(getRun(one)))
  const broadcasts = known?.length ? known : all
  const leave = useEffectEvent(() => finish(false))
  const areAllOver = all?.length === 0
  useEffect(() => {
    if (areAllOver) leave()
  }, [areAllOver])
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
      {all !== undefined && all.length > (broadcasts?.length ?? 0) && (
        <div className={styles.above}>
          <Button
            category="raised"
            size="small"
            icon={ArrowDown}
            className={late}
            onClick={() => setKnownRuns(all.map(getRun))}
          >
            {t('EMPLOYEEAPP.HOME.ACTIONS.SHOW_LATE', 'New: {{name}}', {
              name: translatedText(properties.widget, 'name'),
            })}
          </Button>
        </div>
      )}
      <ul className={styles.list}>
        {broadcasts?.map((broadcast) => (
          <li key={broadcast.id}>
            <FailsAlone record={broadcast}>
              <Notice broadcast={broadcast} onOpen={() => void openBroadcast(all ?? [], broadcast.id)} />
            </FailsAlone>
          </li>
        ))}
      </ul>
    </WidgetSection>
  )
})

function Notice({ broadcast, onOpen }: { broadcast: ActiveBroadcast; onOpen(): void }) {
  const { activatedAt, thumbnailUrl, content } = broadcast
  const isImportant = isCritical(broadcast)
  const message = plainTextOfHtml(content?.message ?? '')
  const title = broadcastsHelper.getTitle(broadcast)
  return (
    <article className={isImportant ? styles.critical : styles.notice}>
      <Thumbnail imageSrc={thumbnailUrl} kind="broadcast" size={72} className={styles.picture} />
      <div className={styles.words}>
        <p className={styles.facts}>
          {isImportant && <b>{t('EMPLOYEEAPP.BROADCASTS.LABELS.CRITICAL', 'Important')}</b>}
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
