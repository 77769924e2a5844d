import { observable, runInAction } from 'mobx'
import { liveChannelService } from '~/data/channels/live-channel-service'
import type { FieldOption } from '~/kit/fields/field-option'
import { change } from '~/platform/records'
import { type LiveConfiguration, noProvider } from './live-configuration'

/** Who sells programme guides, and the stations that one of them knows. */
export function createProgrammeGuide() {
  const guide = observable({
    providers: [] as FieldOption[],
    hasFailed: false,
    sources: [] as FieldOption[],
    isReadingSources: false,
    /** The provider has none. */
    hasNoSources: false,
    haveSourcesFailed: false,

    readProviders: (): Promise<void> =>
      liveChannelService.getEPGProviders().then(
        ({ items }) => change(guide, { providers: items.map(asOption), hasFailed: false }),
        () => change(guide, { hasFailed: true }),
      ),

    /** Reads the stations of the chosen provider. Without a choice, the first of them counts. The answer gives it up. */
    followProvider(configuration: LiveConfiguration): () => void {
      const { epgProviderId } = configuration
      const isReadingSources = epgProviderId !== noProvider
      change(guide, { sources: [], isReadingSources, hasNoSources: false, haveSourcesFailed: false })
      if (epgProviderId === noProvider) return () => {}
      const reading = liveChannelService.getEPGSources(epgProviderId)
      reading.then(
        ({ items }) =>
          runInAction(() => {
            change(guide, { sources: items.map(asOption), isReadingSources: false })
            const [first] = items
            if (!first) guide.hasNoSources = true
            else if (!configuration.epgSourceId) change(configuration, { epgSourceId: first.id })
          }),
        () => change(guide, { isReadingSources: false, haveSourcesFailed: true }),
      )
      return reading.cancel
    },
  })
  return guide
}

const asOption = ({ id, name }: { id: string; name: string }): FieldOption => ({ value: id, label: name })
