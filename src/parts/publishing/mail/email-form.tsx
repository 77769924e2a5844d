import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import {
  type EmailSettings,
  isDigest,
  loadEmailPublishingConfigOrDefault,
  readPublishTime,
  saveEmailSettings,
  withFrequency,
} from '~/data/publishing/email-settings'
import { publishingHelper } from '~/data/publishing/publishing-helper'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Checkbox } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { TimeField } from '~/kit/pickers/time-field'
import { wideStack } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { LoadFailure } from '~/parts/screens/load-failure'
import { type EmailFrequency, PublishingEnums } from '~/platform/enums/publishing-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { weekdays, writeWeekday } from '~/platform/time/day-names'
import { ContentRulesEditor } from '../content-rules-editor'
import { ContentTagRules } from '../content-tag-rules'
import type { ChatSource } from '../dialogs'
import type { PublishingFormProps } from '../forms'

const { Daily, Instant, Off, OnDemand, Weekly } = PublishingEnums.EmailFrequency

/** When and how a channel's contents go out by mail. */
export default function RazPublishingFormEmail({ source, isReadOnly }: PublishingFormProps<ChatSource>) {
  const {
    result: settings,
    hasFailed,
    reload,
  } = useLoaded(() => loadEmailPublishingConfigOrDefault(source.id, source.spaceType !== undefined))
  return (
    <PageSection title={t('PUBLISHING.MAIL.TITLE', 'Emails')}>
      {settings ? (
        <SettingsForm key={source.id} {...{ source, settings, isReadOnly }} />
      ) : hasFailed ? (
        // The usual settings in their place could be saved over those that are there.
        <LoadFailure
          text={t('PUBLISHING.MAIL.SETTINGS_FAILED', 'The settings for emails didn’t load.')}
          onTryAgain={reload}
        />
      ) : (
        <Skeleton height={200} borderRadius={radii.lg} />
      )}
    </PageSection>
  )
}

interface FormProps extends PublishingFormProps<ChatSource> {
  settings: EmailSettings
}

const SettingsForm = observer(function SettingsForm({ source, settings, isReadOnly }: FormProps) {
  const [draft] = useState(() =>
    createDraft(settings, (change) => saveEmailSettings(source.id, change, source.spaceType !== undefined), {
      readAnswer: (saved) => saved,
    }),
  )
  const { model } = draft
  const { type } = model.schedule
  const hasRules = type === Instant || isDigest(type)
  const hasTitle = (type === OnDemand && !source.spaceType) || isDigest(type)
  const isComplete =
    publishingHelper.validateEmailPublishingConfig(model) &&
    (!isDigest(type) || readPublishTime(model.schedule.publishTime) !== null)
  return (
    <div className={`${wideStack} ${form}`}>
      <Frequency draft={draft} isReadOnly={isReadOnly} hasPlaylist={!source.spaceType} />
      {hasTitle && (
        <Input
          label={t('PUBLISHING.MAIL.SUBJECT', 'Title of the email')}
          placeholder={getUsualTitle(type, source.sourceObj?.name ?? '')}
          value={model.title ?? ''}
          disabled={isReadOnly}
          onChange={({ target }) => change(model, { title: target.value })}
        />
      )}
      {hasRules && (
        <>
          {source.spaceType ? (
            <ContentRulesEditor
              spaceType={source.spaceType}
              rules={{ ...model, types: model.allowedContentPostTypes }}
              disabled={isReadOnly}
              onChange={({ types, ...rules }) => change(model, types ? { allowedContentPostTypes: types } : rules)}
            />
          ) : (
            <ContentTagRules rules={model} onChange={(rules) => change(model, rules)} disabled={isReadOnly} />
          )}
          <Checkbox
            label={t('PUBLISHING.MAIL.FEATURED', 'Only featured contents')}
            checked={model.schedule.isFeaturedOnly ?? false}
            disabled={isReadOnly}
            onChange={({ target }) => change(model.schedule, { isFeaturedOnly: target.checked })}
          />
        </>
      )}
      {!isReadOnly && (
        <DraftSaveBar
          draft={draft}
          isDisabled={!isComplete}
          note={
            isComplete
              ? t('PUBLISHING.MAIL.SAVE_NOTE', 'In the settings for emails.')
              : t('PUBLISHING.MAIL.INCOMPLETE', 'A digest needs a time and a time zone.')
          }
        />
      )}
    </div>
  )
})

type Choice = typeof Off | typeof OnDemand | typeof Instant | 'digest'

/** How often mails go out and, for digests, when. */
const Frequency = observer(function Frequency({
  draft,
  isReadOnly,
  hasPlaylist,
}: {
  draft: Draft<EmailSettings>
  isReadOnly: boolean
  /** From which somebody can send contents by hand. */
  hasPlaylist: boolean
}) {
  const { schedule } = draft.model
  const [storedDay] = schedule.recurrence?.pattern?.daysOfWeek ?? []
  // It outlives a look at the other choices.
  const [day, setDay] = useState(storedDay ?? 'Monday')
  const choose = (type: EmailFrequency) => change(draft.model, { schedule: withFrequency(schedule, type, day) })
  const { _previousType: previous = Daily } = schedule
  const time = readPublishTime(schedule.publishTime)
  const isByHand = schedule.type === OnDemand
  const choice: Choice =
    schedule.type === Daily || schedule.type === Weekly ? 'digest' : isByHand && !hasPlaylist ? Off : schedule.type
  return (
    <>
      <RadioGroup<Choice>
        label={t('PUBLISHING.MAIL.WHEN', 'When emails go out')}
        options={[
          { value: Off, label: t('PUBLISHING.MAIL.OFF', 'Off') },
          ...(hasPlaylist
            ? [
                {
                  value: OnDemand,
                  label: t('PUBLISHING.MAIL.BY_HAND', 'By hand'),
                  hint: t('PUBLISHING.MAIL.BY_HAND_HINT', 'Somebody chooses contents in the playlist and sends them.'),
                },
              ]
            : []),
          { value: Instant, label: t('PUBLISHING.MAIL.INSTANT', 'With each new content') },
          {
            value: 'digest',
            label: t('PUBLISHING.MAIL.DIGEST', 'As a digest'),
            hint: t('PUBLISHING.MAIL.DIGEST_HINT', 'All that is new, in one email.'),
          },
        ]}
        value={choice}
        disabled={isReadOnly}
        onChange={(choice) => choose(choice === 'digest' ? (isDigest(previous) ? previous : Daily) : choice)}
      />
      {isDigest(schedule.type) && (
        <>
          <FieldPair>
            <Select
              label={t('PUBLISHING.MAIL.HOW_OFTEN', 'How often')}
              options={[
                { value: Daily, label: t('PUBLISHING.MAIL.DAILY', 'Every day') },
                { value: Weekly, label: t('PUBLISHING.MAIL.WEEKLY', 'Every week') },
              ]}
              value={schedule.type}
              disabled={isReadOnly}
              onChange={choose}
            />
            {schedule.type === Weekly && (
              <Select
                label={t('PUBLISHING.MAIL.DAY', 'Day')}
                options={days.map((value) => ({ value, label: writeWeekday(value) }))}
                value={storedDay ?? null}
                disabled={isReadOnly}
                onChange={(chosen) => {
                  setDay(chosen)
                  const pattern = { ...schedule.recurrence?.pattern, daysOfWeek: [chosen] }
                  change(schedule, { recurrence: { ...schedule.recurrence, pattern } })
                }}
              />
            )}
          </FieldPair>
          <FieldPair>
            <TimeField
              label={t('COMMON.LABELS.TIME', 'Time')}
              value={time}
              error={time ? undefined : t('PUBLISHING.MAIL.NO_TIME', 'Choose a time.')}
              disabled={isReadOnly}
              onChange={(chosen) => change(schedule, { publishTime: chosen?.toString() ?? '' })}
            />
            <TimeZoneField
              value={schedule.timeZone ?? ''}
              disabled={isReadOnly}
              onChange={(timeZone) => change(schedule, { timeZone })}
            />
          </FieldPair>
        </>
      )}
    </>
  )
})

/** As this service writes them: "Monday". */
const days = weekdays.map((day) => day.replace(/^./, (letter) => letter.toUpperCase()))

function getUsualTitle(type: EmailFrequency, name: string): string {
  if (type === Daily) return t('PUBLISHING.MAIL.TITLE_DAILY', '{{name}} today', { name })
  if (type === Weekly) return t('PUBLISHING.MAIL.TITLE_WEEKLY', '{{name}} this week', { name })
  return t('PUBLISHING.MAIL.TITLE_NEWS', 'News from {{name}}', { name })
}
