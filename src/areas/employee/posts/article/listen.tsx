import { useQuery } from '@tanstack/react-query'
import { Headphones, Pause } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { myDigestHelper } from '~/data/posts/my-digest-helper'
import { Button } from '~/kit/buttons/button'
import { mediaPlayer } from '~/parts/media/media-player'
import { narrationOf } from '~/parts/media/narration'
import { t } from '~/platform/texts/texts'

interface Props {
  postId: string
  title: string
  /** Where the article stands. */
  feedIds: string[]
  /** Of another language than the first. */
  variationId: string | undefined
}

/** Reads an article aloud, where the organisation has that. It goes on while people read elsewhere. */
export const Listen = observer(function Listen(article: Props) {
  const { data: isOffered } = useQuery({ queryKey: ['narrationEnabled'], queryFn: myDigestHelper.checkEnabled })
  if (!isOffered) return null
  const { state } = mediaPlayer.getState()
  const isOn = mediaPlayer.isAt(article.postId, article.variationId)
  const isPlaying = isOn && state === 'playing'
  return (
    <Button
      category="blind"
      size="small"
      icon={isPlaying ? Pause : Headphones}
      loading={isOn && state === 'loading'}
      onClick={() => (isOn ? mediaPlayer.toggle() : mediaPlayer.play([narrationOf(article)]))}
    >
      {isPlaying ? t('EMPLOYEEAPP.PLAYER.PAUSE', 'Pause') : t('EMPLOYEEAPP.PAGES.ACTIONS.LISTEN', 'Listen')}
    </Button>
  )
})
