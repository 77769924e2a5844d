import type { ComponentProps } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { contentTokenService } from '~/platform/session/content-token-service'
import { ClmContentPreview } from './content-preview'
import { type PreviewedContent, typeWordOf } from './previewed-content'

/** The same for a content whose card may ask for tokens of the signed-in person. Without them it shows what it can. */
export function ShownContent({ content, ...preview }: ComponentProps<typeof ClmContentPreview>) {
  const { result: url } = useLoaded(() => findAddress(content))
  if (url === undefined) return <Skeleton height={240} borderRadius={20} />
  return <ClmContentPreview {...preview} content={{ ...content, contentUrl: url }} />
}

/** It carries the tokens: don't log it. */
async function findAddress(content: PreviewedContent): Promise<string> {
  const { id, contentUrl: url = '', metadata } = content
  const shown = { id, type: typeWordOf(content), url, context: 'preview', metadata }
  return contentTokenService.generateTokenInfo(shown).then(
    (info) => info.url,
    () => url,
  )
}
