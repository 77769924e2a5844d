import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { readChannelType } from '~/data/channels/labels'
import type { FeedConfiguration, SettingEntry } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Select } from '~/kit/fields/select'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { findChangedFields } from '~/platform/changes'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { ChatSource } from '../dialogs'
import type { PublishingFormProps } from '../forms'
import { PublishingFollowDropdown } from './publishing-follow-dropdown'

/** How people follow a channel in their app and, for playlists, what they may do with its posts. */
export default function RazPublishingFormEmployeeApp({ source, isReadOnly }: PublishingFormProps<ChatSource>) {
  const {
    result: configuration,
    hasFailed,
    reload,
  } = useLoaded(() => feedConfigurationClient.getFeedConfiguration(source.id))
  if (configuration) return <Form key={source.id} {...{ source, configuration, isReadOnly }} />
  if (hasFailed)
    return (
      <LoadFailure
        text={t('PUBLISHING.EMPLOYEE_APP.FAILED', 'The settings for the employee app didn’t load.')}
        onTryAgain={reload}
      />
    )
  return <Skeleton height={240} borderRadius={radii.lg} />
}

interface FormProps extends PublishingFormProps<ChatSource> {
  configuration: Partial<FeedConfiguration>
}

const Form = observer(function Form({ source, configuration, isReadOnly }: FormProps) {
  const { reaction, share, comment, subscriptionMode = RAZEnums.SubscriptionMode.Mandatory } = configuration
  const [draft] = useState(() =>
    createDraft(
      { subscriptionMode, reaction: valueOf(reaction), share: valueOf(share), comment: valueOf(comment) },
      ({ before, after }) =>
        feedConfigurationClient.updateFeedConfiguration(source.id, findChangedFields(before, after)),
    ),
  )
  const { model } = draft
  const isPlaylist = readChannelType(source.sourceObj?.type) === RAZEnums.ChannelType.Playlist
  return (
    <PageSection>
      <div className={`${wideStack} ${form}`}>
        <PublishingFollowDropdown
          value={model.subscriptionMode}
          disabled={isReadOnly}
          onChange={(mode) => change(model, { subscriptionMode: mode })}
        />
        {isPlaylist && (
          <>
            <SocialField
              label={t('PUBLISHING.EMPLOYEE_APP.REACTIONS', 'Reactions')}
              value={model.reaction}
              entry={reaction}
              disabled={isReadOnly}
              onChange={(value) => change(model, { reaction: value })}
            />
            <SocialField
              label={t('PUBLISHING.EMPLOYEE_APP.SHARING', 'Sharing')}
              value={model.share}
              entry={share}
              disabled={isReadOnly}
              onChange={(value) => change(model, { share: value })}
            />
            <SocialField
              label={t('PUBLISHING.EMPLOYEE_APP.COMMENTS', 'Comments')}
              value={model.comment}
              entry={comment}
              disabled={isReadOnly}
              onChange={(value) => change(model, { comment: value })}
            />
          </>
        )}
      </div>
      {!isReadOnly && (
        <DraftSaveBar
          draft={draft}
          note={t('PUBLISHING.EMPLOYEE_APP.SAVE_NOTE', 'In the settings for the employee app.')}
        />
      )}
    </PageSection>
  )
})

type Value = SettingEntry['value']

/** What is settled for the whole account counts in every feed. */
const valueOf = (entry: SettingEntry | undefined): Value =>
  entry?.isReadOnly ? 'Undefined' : (entry?.value ?? 'Undefined')

interface FieldProps {
  label: string
  value: Value
  entry: SettingEntry | undefined
  disabled: boolean
  onChange(value: Value): void
}

function SocialField({ label, value, entry, disabled, onChange }: FieldProps) {
  const names = getNames()
  const usual = entry?.defaultValue && (names[entry.defaultValue] ?? entry.defaultValue)
  const inherit = usual
    ? t('PUBLISHING.EMPLOYEE_APP.INHERIT_FROM', 'Inherit ({{usual}})', { usual })
    : t('PUBLISHING.EMPLOYEE_APP.INHERIT', 'Inherit')
  // Others may have chosen more than this form offers.
  const offered = new Set<Value>(['On', 'Off', ...(entry && entry.value !== 'Undefined' ? [entry.value] : [])])
  return (
    <Select
      label={label}
      hint={
        entry?.isReadOnly
          ? t('PUBLISHING.EMPLOYEE_APP.FIXED', 'Your organization has settled this for all channels.')
          : undefined
      }
      options={[
        { value: 'Undefined', label: inherit },
        ...[...offered].map((one) => ({ value: one, label: names[one] ?? one })),
      ]}
      value={value}
      disabled={disabled || entry?.isReadOnly}
      onChange={onChange}
    />
  )
}

const getNames = (): Partial<Record<Value, string>> => ({
  On: t('COMMON.LABELS.ON', 'On'),
  Off: t('COMMON.LABELS.OFF', 'Off'),
  AlwaysOn: t('PUBLISHING.EMPLOYEE_APP.ALWAYS_ON', 'Always On'),
  AlwaysOff: t('PUBLISHING.EMPLOYEE_APP.ALWAYS_OFF', 'Always Off'),
})
