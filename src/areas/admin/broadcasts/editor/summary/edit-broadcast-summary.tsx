import { CalendarClock, Repeat, Zap } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { BroadcastDeviceTarget, BroadcastUserTarget } from '~/data/broadcasts/broadcast-targets'
import { nameOfMedia, pictureOfMedia } from '~/data/uploads/media-file'
import { Badge } from '~/kit/feedback/badge'
import { Icon } from '~/kit/icons/icon'
import { stack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import type { BroadcastEditor } from '../broadcast-editor'
import type { BroadcastEditContent } from '../broadcast-session'
import { BroadcastContentView } from '../history/broadcast-content-view'
import { ReachedCount } from '../targets/reached-count'
import { isChosen } from '../targets/target-choices'
import { deviceKind, userKind } from '../targets/target-kinds'
import * as styles from './edit-broadcast-summary.css'
import { getSeriesLabel, getScheduleLabel } from './schedule-label'

const { Banner, Pinned, ScreenTakeover } = BroadcastEnums.DisplayMode

/** What is about to happen: a card for each way in which it reaches somebody. */
export const EditBroadcastSummary = observer(function EditBroadcastSummary({ editor }: { editor: BroadcastEditor }) {
  const { edit, targets, schedule } = editor.session
  const { device, user } = targets
  const isImmediate = schedule.triggerType === BroadcastEnums.TriggerType.Immediate
  const time = getScheduleLabel(schedule, !editor.record)
  const series = getSeriesLabel(schedule)
  const when = (
    <>
      <span className={styles.line}>
        <Icon path={isImmediate ? Zap : CalendarClock} />
        {time}
      </span>
      {series && (
        <span className={styles.line}>
          <Icon path={Repeat} />
          {series}
        </span>
      )}
    </>
  )
  const ways = isChosen(user) ? listWays(user) : []
  return (
    <>
      <div className={stack}>
        <h3 className={text.heading4} dir="auto">
          {edit.title}
        </h3>
        {edit.priority === BroadcastEnums.Priority.Critical && (
          <div>
            <Badge tone="bad">{t('BROADCASTS.CONTENT.CRITICAL', 'Critical')}</Badge>
          </div>
        )}
      </div>
      <BroadcastContentView content={toContent(edit)} />
      <ul className={styles.cards}>
        {isChosen(device) && (
          <SummaryCard
            title={t('BROADCASTS.TARGETS.DISPLAYS', 'Displays')}
            image={device.mode === ScreenTakeover ? 'sm-device-screen-takeover' : 'sm-device-notification'}
            way={nameMode(device)}
            when={when}
          >
            <ReachedCount kind={deviceKind} rules={device.rules}>
              {deviceKind.getTexts().countReached}
            </ReachedCount>
          </SummaryCard>
        )}
        {ways.map(({ name, image }) => (
          <SummaryCard
            key={image}
            title={t('BROADCASTS.TARGETS.PEOPLE', 'People')}
            image={image}
            way={name}
            when={when}
          >
            <ReachedCount kind={userKind} rules={user.rules}>
              {userKind.getTexts().countReached}
            </ReachedCount>
          </SummaryCard>
        ))}
        {!isChosen(device) && ways.length === 0 && (
          <SummaryCard way={t('BROADCASTS.SUMMARY.NO_TARGETS', '0 Targets')} when={when} />
        )}
      </ul>
    </>
  )
})

const toContent = ({ contentType, message, contents, channel }: BroadcastEditContent) => ({
  contentType,
  message,
  media: contents.map((file) => ({
    contentId: file.id,
    thumbnailUrl: pictureOfMedia(file),
    content: { name: nameOfMedia(file) },
  })),
  channel: channel ?? undefined,
})

interface CardProps {
  title?: string
  /** One of the pictures in `images/two-tone/`. */
  image?: string
  way: string
  when: ReactNode
  children?: ReactNode
}

const SummaryCard = ({ title, image, way, when, children }: CardProps) => (
  <li className={styles.card}>
    {image ? <img src={`images/two-tone/${image}.svg`} alt="" width={56} height={56} /> : <span />}
    <div className={stack}>
      <div>
        {title && <p>{title}</p>}
        <b>{way}</b>
      </div>
      {children && <p>{children}</p>}
      {when}
    </div>
  </li>
)

const nameMode = ({ mode }: BroadcastDeviceTarget) =>
  mode === ScreenTakeover
    ? t('BROADCASTS.LABELS.SCREEN_TAKEOVER', 'Screen Takeover')
    : t('BROADCASTS.LABELS.NOTIFICATION', 'Notification')

/** Those that are on. */
function listWays({ displayOptions }: BroadcastUserTarget): { name: string; image: string }[] {
  const { employeeApp, enterpriseMessenger, email, sms } = displayOptions
  const inApp = {
    [Banner]: { name: t('BROADCASTS.SUMMARY.BANNER', 'Banner in the employee app'), image: 'sm-employee-app-banner' },
    [Pinned]: {
      name: t('BROADCASTS.SUMMARY.PINNED', 'Pinned in the employee app'),
      image: 'sm-employee-pinned-content',
    },
  }
  const push = { name: t('BROADCASTS.SUMMARY.PUSH', 'Push Notification'), image: 'sm-employee-app-notification' }
  const { mode } = employeeApp ?? {}
  return [
    employeeApp?.enabled && (mode === Banner || mode === Pinned ? inApp[mode] : push),
    enterpriseMessenger?.enabled && {
      name: t('BROADCASTS.LABELS.MESSENGER', 'Enterprise Messaging'),
      image: 'sm-enterprise-messaging',
    },
    email?.enabled && { name: t('BROADCASTS.TARGETS.EMAIL', 'Email'), image: 'sm-email' },
    sms?.enabled && { name: t('BROADCASTS.LABELS.SMS', 'SMS Message'), image: 'sm-sms' },
  ].filter((way) => way !== undefined && way !== false)
}
