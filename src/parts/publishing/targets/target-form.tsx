import { useState } from 'react'
import type { PublishedSource } from '~/data/publishing/editor-source'
import type { PublishTarget } from '~/data/publishing/publish-to'
import { TextButton } from '~/kit/buttons/text-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import type { PublishingFormProps } from '../forms'
import { AddTargets } from './add-targets'
import { GeneralTargets } from './general-targets'
import type { Side } from './side'
import { TargetList } from './target-list'

interface Props extends PublishingFormProps {
  side: Side
  onFirstPage?: () => void
}

/** To which displays, or to whom, a channel or a group of them is published, and how to change that. */
export function TargetForm({ side, source, isReadOnly, onFirstPage }: Props) {
  const { targets, keep } = useTargets(source)
  const everything = useLoaded(async () => (isReadOnly ? undefined : side.readAll(source)))
  const isPublishedToAll = targets.some((target) => side.isPublishedToAll(target, source))
  const { result } = everything
  const texts = side.texts()
  return (
    <>
      {isReadOnly && isPublishedToAll && <p>{texts.forAll}</p>}
      {!isReadOnly && everything.hasFailed && (
        <p role="alert" className={wrappingRow}>
          {texts.notCounted}
          <TextButton onClick={everything.reload}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
        </p>
      )}
      {!isReadOnly && !result && !everything.hasFailed && <Skeleton height={120} borderRadius={radii.lg} />}
      {result && result.registered > 0 && (
        <PageSection>
          <AddTargets {...{ side, source, targets, isPublishedToAll }} all={result.all} onSaved={keep} />
        </PageSection>
      )}
      {side.kind === 'user' && <GeneralTargets {...{ source, targets, isReadOnly }} onSaved={keep} />}
      <TargetList
        // Single displays or people in place of what was chosen.
        key={String(isPublishedToAll)}
        {...{ side, source, isReadOnly, isPublishedToAll, onFirstPage }}
        isNothingThere={result?.registered === 0}
        onSaved={keep}
      />
    </>
  )
}

/** The list that the record came with or, until the record has been read again, the one that was saved since. */
function useTargets({ sourceObj }: PublishedSource) {
  const [saved, setSaved] = useState<{ since: PublishedSource['sourceObj']; targets: PublishTarget[] }>()
  return {
    targets: saved?.since === sourceObj ? saved.targets : sourceObj.publishTo,
    keep: (targets: PublishTarget[]) => setSaved({ since: sourceObj, targets }),
  }
}
