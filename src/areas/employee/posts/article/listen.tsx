import { useMutation, useQuery } from '@tanstack/react-query'
import { Headphones } from 'lucide-react'
import { digestClient } from '~/data/posts/digest-client'
import { myDigestHelper } from '~/data/posts/my-digest-helper'
import { Button } from '~/kit/buttons/button'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './article.css'

interface Props {
  postId: string
  /** Of another language than the first. */
  variationId: string | undefined
}

/** Reads an article aloud, where the organisation has that. The server may take a while to record it. */
export function Listen({ postId, variationId }: Props) {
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
    return <audio className={styles.player} src={data.contentUrl} controls autoPlay />
  }
  return (
    <Button category="blind" size="small" icon={Headphones} loading={isPending} onClick={() => mutate()}>
      {t('EMPLOYEEAPP.PAGES.ACTIONS.LISTEN', 'Listen')}
    </Button>
  )
}
