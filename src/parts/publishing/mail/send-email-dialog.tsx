import { useEffect, useState } from 'react'
import type { FeedMember } from '~/data/feeds/feed'
import { feedClient } from '~/data/feeds/feed-client'
import type { EmailRecipient } from '~/data/publishing/email-publishing'
import { publishingService } from '~/data/publishing/publishing-service'
import type { TargetTag } from '~/data/targets/target'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { RadioGroup } from '~/kit/fields/radio-group'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack, widerStack } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { soft, text } from '~/kit/styles/text.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import type { DialogProps } from '~/platform/dialogs'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { criteriaHelper } from '~/platform/requests/criteria'
import { readFailure } from '~/platform/requests/failure-texts'
import type { ListPage } from '~/platform/requests/list-page'
import { isWithoutAnswer } from '~/platform/requests/lost-answers'
import { isMailAddress } from '~/platform/texts/addresses-in-text'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { MailFrame } from '../mail-preview'

const { Custom, FollowSettings } = PublishingEnums.EmailRecipient
const { None, User, UserGroup } = PublishingEnums.RecipientType

/** Mails items of a playlist at once: to all who follow the channel, or to people chosen for this mail. */
export default function SendEmailModal({ resolve: { model }, close, dismiss, guard }: DialogProps<'sendEmailModal'>) {
  const { channel, items } = model
  const playlistItemIds = items.map(({ id }) => id)
  const [recipient, setRecipient] = useState<ValueOf<typeof PublishingEnums.EmailRecipient>>(FollowSettings)
  const [people, setPeople] = useState<TargetTag[]>([])
  const [isSending, setIsSending] = useState(false)
  const hasChosen = people.length > 0
  useEffect(() => guard(hasChosen ? askToLeave : undefined), [guard, hasChosen])
  const preview = useLoaded(async () => ({
    body: (await publishingService.getEmailPreview(channel.id, playlistItemIds))?.body,
  }))

  const followers = useLoaded(() =>
    feedClient.getFeedSubscribers(
      channel.id,
      criteriaHelper.withFilters(
        { sortBy: 'name', maxResults: shownNames },
        { subscriptionstatuses: 'mandatory,subscribed' },
      ),
    ),
  )

  const isForFollowers = recipient === FollowSettings
  const send = async () => {
    setIsSending(true)
    try {
      await publishingService.sendEmail(channel.id, {
        useRecipientPublishingRule: isForFollowers,
        ...(!isForFollowers && { recipients: people.map(toRecipient) }),
        playlistItemIds,
        useContentPublishingRule: true,
        type: PublishingEnums.DeliveryType.Email,
      })
      notificationHelper.showSuccess(t('PUBLISHING.MAIL.SENT', 'Email has been sent successfully.'))
      close()
    } catch (failure) {
      setIsSending(false)
      notificationHelper.showError(explain(failure))
    }
  }
  const hasSomebody = isForFollowers
    ? followers.hasFailed || Boolean(followers.result?.size)
    : people.length > 0 && people.every(({ invalid }) => !invalid)

  return (
    <>
      <ModalHeader subtitle={channel.name}>
        {t('PUBLISHING.MAIL.SEND_ITEMS', 'Send {{items}} by email', { items: itemCount(items.length, 'content') })}
      </ModalHeader>
      <ModalBody isTall className={widerStack}>
        <div className={wideStack}>
          <RadioGroup
            label={t('PUBLISHING.MAIL.TO', 'Who gets it')}
            options={[
              { value: FollowSettings, label: t('PUBLISHING.MAIL.TO_FOLLOWERS', 'All who follow the channel') },
              { value: Custom, label: t('PUBLISHING.MAIL.TO_CHOSEN', 'People whom you choose') },
            ]}
            value={recipient}
            onChange={setRecipient}
            disabled={isSending}
          />
          {isForFollowers ? (
            <Followers {...followers} />
          ) : (
            <UserTagsInput
              aria-label={t('PUBLISHING.MAIL.RECIPIENTS', 'Recipients')}
              placeholder={t('PUBLISHING.MAIL.RECIPIENTS_HINT', 'A person, a group or an email address')}
              invalidText={t(
                'PUBLISHING.MAIL.UNKNOWN_RECIPIENT',
                'Choose somebody from the list, or write a complete email address.',
              )}
              model={people}
              onChange={setPeople}
              options={{ searchType: 'user,usergroup', validateTag: isRecipient }}
              disabled={isSending}
            />
          )}
        </div>
        <section className={wideStack} aria-label={t('COMMON.LABELS.PREVIEW', 'Preview')}>
          <h3 className={text.heading5}>{t('COMMON.LABELS.PREVIEW', 'Preview')}</h3>
          <Preview {...preview} />
        </section>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          // Nobody gets a mail because somebody pressed Enter in a field.
          type="button"
          disabled={!hasSomebody || (!preview.result && !preview.hasFailed)}
          loading={isSending}
          onClick={() => void send()}
        >
          {t('COMMON.ACTIONS.SEND', 'Send')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Anything that isn't a person or a group would be sent as an address. */
const isRecipient = ({ tagType, id }: TargetTag): boolean => mapRecipientType(tagType) !== None || isMailAddress(id)
const toRecipient = ({ tagType, id }: TargetTag): EmailRecipient => ({
  type: mapRecipientType(tagType),
  recipientId: id,
})
const mapRecipientType = (tagType: string) => (tagType === 'user' ? User : tagType === 'user-group' ? UserGroup : None)

function explain(failure: unknown): string {
  if (isWithoutAnswer(failure))
    return t(
      'PUBLISHING.MAIL.MAY_BE_SENT',
      'The server didn’t answer, so the email may have gone out. Ask somebody who should have it before you send it again.',
    )
  const reason = readFailure(failure) ?? t('PUBLISHING.MAIL.NOT_SENT', 'Error sending email. Please try again.')
  return escapeHtml(reason)
}

const shownNames = 3

type Load<Result> = Pick<ReturnType<typeof useLoaded<Result>>, 'result' | 'hasFailed' | 'reload'>

function Followers({ result, hasFailed, reload }: Load<ListPage<FeedMember>>) {
  if (hasFailed)
    return (
      <p className={soft} role="status">
        {t('PUBLISHING.MAIL.FOLLOWERS_UNKNOWN', 'It isn’t known how many people these are. All of them get the email.')}{' '}
        <Button category="link" size="small" onClick={reload}>
          {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
        </Button>
      </p>
    )
  if (!result) return <Skeleton height={20} width={240} />
  const { items, size } = result
  if (size === 0) return <p className={soft}>{t('PUBLISHING.MAIL.NO_FOLLOWERS', 'Nobody follows this channel yet.')}</p>
  const names = items.map(({ displayName }) => displayName).join(', ')
  const others = size - items.length
  return (
    <p className={soft} role="status">
      <b>{itemCount(size, 'follower')}</b>
      {': '}
      {others > 0
        ? t('PUBLISHING.MAIL.FOLLOWERS_AND_OTHERS', '{{names}} and {{number}} more', { names, number: others })
        : names}
    </p>
  )
}

function Preview({ result, hasFailed, reload }: Load<{ body?: string }>) {
  if (hasFailed) return <LoadFailure text={t('PUBLISHING.MAIL.FAILED', 'The email didn’t load.')} onTryAgain={reload} />
  if (!result) return <Skeleton height={320} borderRadius={radii.lg} />
  if (result.body) return <MailFrame html={result.body} />
  return <EmptyState text={t('PUBLISHING.MAIL.NONE', 'There is no email to show')} />
}
