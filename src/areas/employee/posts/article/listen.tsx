import { useMutation, useQuery } from '@tanstack/react-query'
import { Headphones } from 'lucide-react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { digestClient } from '~/data/posts/digest-client'
import { myDigestHelper } from '~/data/posts/my-digest-helper'
import { postUsage } from '~/data/posts/post-usage'
import { Button } from '~/kit/buttons/button'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './article.css'

interface Props {
  postId: string
  /** Where the article stands. */
  feedIds: string[]
  /** Of another language than the first. */
  variationId: string | undefined
}

/** Reads an article aloud, where the organisation has that. The server may take a while to record it. */
export function Listen({ postId, feedIds, variationId }: Props) {
  const { data: isOffered } = useQuery({ queryKey: ['narrationEnabled'], queryFn: myDigestHelper.checkEnabled })
  const { data, isPending, mutate } = useMutation({
    mutationFn: async () => digestClient.generateDigestNarration(postId, variationId),
    onError: () =>
      notificationHelper.showError(
        t('EMPLOYEEAPP.PAGES.ERRORS.NARRATION', 'It can’t be read aloud at the moment. Please try again later.'),
      ),
  })
  if (!isOffered) return null
  if (data?.contentUrl && isAllowedAddress(data.contentUrl, 'frame')) {
    return <Player address={data.contentUrl} {...{ postId, feedIds }} />
  }
  return (
    <Button category="blind" size="small" icon={Headphones} loading={isPending} onClick={() => mutate()}>
      {t('EMPLOYEEAPP.PAGES.ACTIONS.LISTEN', 'Listen')}
    </Button>
  )
}

function Player({ address, postId, feedIds }: Omit<Props, 'variationId'> & { address: string }) {
  const player = useRef<HTMLAudioElement>(null)
  const follow = useEffectEvent((audio: HTMLAudioElement) => {
    let heard = 0
    return postUsage.followListening({ postId, feedIds }, () => {
      heard = Math.max(heard, audio.currentTime / (audio.duration || Infinity))
      return heard
    })
  })
  useEffect(() => (player.current ? follow(player.current) : undefined), [])
  return <audio ref={player} className={styles.player} src={address} controls autoPlay />
}
