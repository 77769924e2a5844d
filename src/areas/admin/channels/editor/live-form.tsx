import { Plus, Trash2 } from 'lucide-react'
import { runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useState } from 'react'
import type { LiveStream } from '~/data/channels/live-channel'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { TextButton } from '~/kit/buttons/text-button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import { form } from '~/parts/editing/editing.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { emptyStream, isChannelNumber, type LiveConfiguration, noProvider } from './live-configuration'
import * as styles from './live-form.css'
import { createProgrammeGuide } from './programme-guide'

/** The streams of a live channel, and its place in a programme guide. It changes the record that it is given. */
export const ChannelLiveConfigureForm = observer(function ChannelLiveConfigureForm({
  configuration,
}: {
  configuration: LiveConfiguration
}) {
  const { streams, channelNumber, callLetters } = configuration
  return (
    <div className={form}>
      <PageSection title={t('CHANNELS.LIVE.STREAMS', 'Streams')}>
        {streams.map((stream, index) => (
          <ChannelLiveStreamInput
            key={index}
            name={t('CHANNELS.LIVE.STREAM_NUMBER', 'Stream {{number}}', { number: index + 1 })}
            stream={stream}
            hideRemoveBtn={streams.length === 1}
            onRemove={() => runInAction(() => streams.splice(index, 1))}
          />
        ))}
        <Button
          category="blind"
          size="small"
          icon={Plus}
          className={styles.addButton}
          onClick={() => runInAction(() => streams.push(emptyStream()))}
        >
          {t('CHANNELS.LIVE.ADD_STREAM', 'Add a stream')}
        </Button>
      </PageSection>
      <PageSection title={t('CHANNELS.LIVE.GUIDE', 'Program guide')}>
        <GuideFields configuration={configuration} />
        <FieldPair>
          <Input
            label={t('CHANNELS.LIVE.CHANNEL_NUMBER', 'Channel number')}
            placeholder=""
            inputMode="numeric"
            value={channelNumber}
            error={
              isChannelNumber(channelNumber)
                ? undefined
                : t('CHANNELS.LIVE.ERRORS.CHANNEL_NUMBER', 'Use digits only, without a 0 in front.')
            }
            onChange={(event) => change(configuration, { channelNumber: event.target.value.trim() })}
          />
          <Input
            label={t('CHANNELS.LIVE.CALL_LETTERS', 'Call letters')}
            placeholder=""
            value={callLetters}
            onChange={(event) => change(configuration, { callLetters: event.target.value })}
          />
        </FieldPair>
      </PageSection>
    </div>
  )
})

interface StreamProps {
  name: string
  stream: LiveStream
  hideRemoveBtn: boolean
  onRemove(): void
}

const ChannelLiveStreamInput = observer(function ChannelLiveStreamInput({
  name,
  stream,
  hideRemoveBtn,
  onRemove,
}: StreamProps) {
  return (
    <div role="group" aria-label={name} className={hideRemoveBtn ? styles.onlyStream : styles.stream}>
      <Select
        aria-label={t('CHANNELS.LIVE.STREAM_TYPE', 'Kind of stream')}
        options={[
          { value: 'hls', label: t('CHANNELS.LIVE.HLS', 'HLS') },
          { value: 'multicast', label: t('CHANNELS.LIVE.MULTICAST', 'Multicast') },
          { value: 'other', label: t('CHANNELS.LIVE.OTHER', 'Other') },
        ]}
        value={stream.type}
        onChange={(type) => change(stream, { type })}
      />
      <div className={styles.address}>
        <Input
          aria-label={t('CHANNELS.LIVE.STREAM_ADDRESS', 'Address of the stream')}
          placeholder={stream.type === 'multicast' ? 'udp://239.0.0.1:5004' : 'https://'}
          inputMode="url"
          dir="ltr"
          value={stream.uri ?? ''}
          onChange={(event) => change(stream, { uri: event.target.value || null })}
        />
      </div>
      {!hideRemoveBtn && (
        <IconButton
          category="blind"
          icon={Trash2}
          iconA11yMessage={t('CHANNELS.LIVE.REMOVE_STREAM', 'Remove {{name}}', { name })}
          onClick={onRemove}
        />
      )}
    </div>
  )
})

/** Whose guide knows the station, and by which name. */
const GuideFields = observer(function GuideFields({ configuration }: { configuration: LiveConfiguration }) {
  const [guide] = useState(createProgrammeGuide)
  const { epgProviderId, epgSourceId } = configuration
  useEffect(() => void guide.readProviders(), [guide])
  useEffect(() => guide.followProvider(configuration), [guide, configuration, epgProviderId])
  return (
    <FieldPair>
      <Select
        label={t('CHANNELS.LIVE.PROVIDER', 'Provider')}
        error={
          guide.hasFailed && (
            <NotLoaded onTryAgain={guide.readProviders}>
              {t('CHANNELS.LIVE.ERRORS.PROVIDERS', 'The providers didn’t load.')}
            </NotLoaded>
          )
        }
        options={[{ value: noProvider, label: t('COMMON.LABELS.NONE', 'None') }, ...guide.providers]}
        value={epgProviderId}
        onChange={(provider) => {
          // Its stations are others.
          if (provider !== epgProviderId) change(configuration, { epgProviderId: provider, epgSourceId: '' })
        }}
      />
      {epgProviderId !== noProvider && (
        <Select
          label={t('CHANNELS.LIVE.SOURCE', 'Source')}
          placeholder={guide.isReadingSources ? t('COMMON.LABELS.LOADING', 'Loading') : undefined}
          error={
            guide.haveSourcesFailed ? (
              <NotLoaded onTryAgain={() => guide.followProvider(configuration)}>
                {t('CHANNELS.LIVE.ERRORS.SOURCES', 'Failed to load EPG Sources.')}
              </NotLoaded>
            ) : (
              guide.hasNoSources && t('CHANNELS.LIVE.ERRORS.NO_SOURCES', 'This provider knows no stations.')
            )
          }
          options={guide.sources}
          value={epgSourceId || null}
          onChange={(source) => change(configuration, { epgSourceId: source })}
        />
      )}
    </FieldPair>
  )
})

const NotLoaded = ({ onTryAgain, children }: { onTryAgain(): unknown; children: ReactNode }) => (
  <>
    {children} <TextButton onClick={() => void onTryAgain()}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
  </>
)
