import { useCurrentStateAndParams } from '@uirouter/react'
import { channelHelper } from '~/data/channels/channel-helper'
import { channelService } from '~/data/channels/channel-service'
import { hasAllForms } from '~/parts/publishing/forms'
import { RazPublishingEditor } from '~/parts/publishing/publishing-editor'
import { useOpenChannel } from './open-channel'
import { PublishForm } from './publish-form'

/** Where a channel is published. Whoever may only edit it can look. */
export default function ChannelPublish() {
  const { id, shown } = useOpenChannel()
  const { view } = useCurrentStateAndParams().params
  const isReadOnly = !channelHelper.mayPublish(shown)
  if (hasAllForms()) {
    return (
      <RazPublishingEditor source={{ id, type: 'channel', sourceObj: shown }} isReadOnly={isReadOnly} view={view} />
    )
  }
  return (
    <PublishForm
      isReadOnly={isReadOnly}
      read={() => channelService.getChannelPublish(id)}
      save={(targets) => channelService.updateChannelPublish(id, { ...targets, publishingRule: shown.publishingRule })}
    />
  )
}
