import { Timer } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { getPlayout } from '~/data/playlists/playout'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import type { ListTools } from './item-columns'
import * as styles from './items-table.css'

/** How everything plays that says nothing itself: "8 seconds each, fade". */
export const DefaultPlayout = observer(function DefaultPlayout({ store, changes }: ListTools) {
  const { part, isApprover } = store.state
  const { zone, playlistChannel: channel } = part
  const { duration, transition } = getPlayout({}, { zone, channel })
  const words = t('PLAYLISTS.DEFAULTS.LINE', '{{seconds}} each, {{transition}}', {
    seconds: itemCount(duration, 'second'),
    transition: (playlistHelper.getTransitionLabel(transition) ?? '').toLowerCase(),
  })
  // What the template says of a zone counts before the channel, so changing that would do nothing here.
  if (!isApprover || zone?.settings?.defaultPlayoutProperties) return <span className={styles.fact}>{words}</span>
  return (
    <BarButton icon={Timer} onClick={() => void changes.changeDefaults()}>
      {words}
    </BarButton>
  )
})
