import { observable, runInAction } from 'mobx'
import { liveChannelService } from '~/data/channels/live-channel-service'
import type { FieldOption } from '~/kit/fields/field-option'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { type LiveConfiguration, noProvider } from './live-configuration'

/** Who sells programme guides, and the stations that one of them knows. */
export function createProgrammeGuide() {
  const guide = observable({
    providers: [] as FieldOption[],
    hasFailed: false,
    sources: [] as FieldOption[],
    isReadingSources: false,
    sourceError: undefined as string | undefined,

    readProviders: (): Promise<void> =>
      liveChannelService.getEPGProviders().then(
        ({ items }) => change(guide, { providers: items.map(asOption), hasFailed: false }),
        () => change(guide, { hasFailed: true }),
      ),

    /** Reads the stations of the chosen provider. Without a choice, the first of them counts. The answer gives it up. */
    followProvider(configuration: LiveConfiguration): () => void {
      const { epgProviderId } = configuration
      change(guide, { sources: [], isReadingSources: epgProviderId !== noProvider, sourceError: undefined })
      if (epgProviderId === noProvider) return () => {}
      const reading = liveChannelService.getEPGSources(epgProviderId)
      reading.then(
        ({ items }) =>
          runInAction(() => {
            change(guide, { sources: items.map(asOption), isReadingSources: false })
            const [first] = items
            if (!first) guide.sourceError = t('CHANNELS.LIVE.ERRORS.NO_SOURCES', 'This provider knows no stations.')
            else if (!configuration.epgSourceId) change(configuration, { epgSourceId: first.id })
          }),
        () =>
          change(guide, {
            isReadingSources: false,
            sourceError: t('CHANNELS.LIVE.ERRORS.SOURCES', 'Failed to load EPG Sources.'),
          }),
      )
      return reading.cancel
    },
  })
  return guide
}

const asOption = ({ id, name }: { id: string; name: string }): FieldOption => ({ value: id, label: name })
