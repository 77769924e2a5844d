import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { readChannelType } from '~/data/channels/labels'
import type { FeedConfiguration, SettingEntry } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { Skeleton } from '~/kit/feedback/skeleton'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { InheritedSetting } from '~/parts/feeds/inherited-setting'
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
            <InheritedSetting
              label={t('PUBLISHING.EMPLOYEE_APP.REACTIONS', 'Reactions')}
              value={model.reaction}
              entry={reaction}
              isFixed={reaction?.isReadOnly}
              disabled={isReadOnly}
              onChange={(value) => change(model, { reaction: value })}
            />
            <InheritedSetting
              label={t('PUBLISHING.EMPLOYEE_APP.SHARING', 'Sharing')}
              value={model.share}
              entry={share}
              isFixed={share?.isReadOnly}
              disabled={isReadOnly}
              onChange={(value) => change(model, { share: value })}
            />
            <InheritedSetting
              label={t('PUBLISHING.EMPLOYEE_APP.COMMENTS', 'Comments')}
              value={model.comment}
              entry={comment}
              isFixed={comment?.isReadOnly}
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
