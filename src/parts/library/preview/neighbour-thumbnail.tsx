import { ArrowLeft, ArrowRight } from 'lucide-react'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { usePicture } from '~/kit/media/use-picture'
import { t } from '~/platform/texts/texts'
import * as styles from './neighbour-thumbnail.css'

interface Props {
  content: {
    name: string
    /** Where it is shown. */
    href: string
    thumbnailUrl?: string | null
  }
}

/** The way to what stands before in a list, with its picture if it has one. */
export const ClmContentPrevious = ({ content }: Props) => (
  <Pressable href={content.href} rel="prev" className={styles.previous}>
    <Icon path={ArrowLeft} className={styles.arrow} />
    <Neighbour content={content} label={t('COMMON.LABELS.PREVIOUS', 'Previous')} />
  </Pressable>
)

/** The same for what comes next. */
export const ClmContentNext = ({ content }: Props) => (
  <Pressable href={content.href} rel="next" className={styles.next}>
    <Neighbour content={content} label={t('COMMON.LABELS.NEXT', 'Next')} />
    <Icon path={ArrowRight} className={styles.arrow} />
  </Pressable>
)

function Neighbour({ content: { name, thumbnailUrl }, label }: Props & { label: string }) {
  const { url, onError, loading } = usePicture(thumbnailUrl)
  return (
    <>
      {url && <img className={styles.picture} src={url} onError={onError} loading={loading} alt="" draggable={false} />}
      <span className={styles.words}>
        <span className={styles.label}>{label}</span>
        <span className={styles.name} dir="auto">
          {name}
        </span>
      </span>
    </>
  )
}
