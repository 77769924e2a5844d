import { useEffect, useEffectEvent } from 'react'
import { openSharebox, type ShareboxProperties } from '~/data/posts/sharebox'
import { chooseFiles } from '~/data/posts/writing/file-kinds'
import { QuickPostBox } from '~/parts/posts/quick-post-box'
import { useFeedChannel } from '~/parts/posts/writing/lookups'

/** Where people write, closed to a bar. Without the bar, the composer opens at once. */
export default function ShareboxScreen(properties: ShareboxProperties) {
  const { instance = 'default', showBar = true, feedId } = properties
  const isForOnePlace = instance === 'places'
  const isEdit = instance.startsWith('edit')
  const { formattedChannel } = useFeedChannel(isForOnePlace ? feedId : undefined)
  const write = (files?: Promise<File[]>) => void openSharebox({ ...properties, files }).catch(() => {})

  const hasBar = showBar && !isEdit
  const begin = useEffectEvent(() => {
    if (!hasBar) write(properties.files)
  })
  useEffect(() => begin(), [])

  if (!hasBar || (isForOnePlace && !formattedChannel)) return null
  return (
    <QuickPostBox
      {...(instance === 'channelGroups' ? { channelGroupId: feedId } : feedId && { publishTo: { id: feedId } })}
      onWrite={(withPictures) => write(withPictures ? chooseFiles('media') : undefined)}
    />
  )
}
