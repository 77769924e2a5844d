/*
 * Draws one top row and four indented ones with a hidden loading text. Bar widths follow from the
 * index, so they stay the same at each render: index 2 gives 52 - (34 % 30) = 48%.
 */
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useTranslations } from '~/kit/translations'
import { skeletonRow } from './tree.css'

/** Stands where a tree will be. */
export function TreeSkeleton() {
  const { translate } = useTranslations()
  return (
    <div role="status" aria-busy>
      <VisuallyHidden>{translate('Loading')}</VisuallyHidden>
      {[0, 1, 1, 1, 1].map((depth, index) => (
        <div key={index} className={skeletonRow} style={{ '--depth': depth }}>
          <SkeletonText width={`${52 - ((index * 17) % 30)}%`} />
        </div>
      ))}
    </div>
  )
}
