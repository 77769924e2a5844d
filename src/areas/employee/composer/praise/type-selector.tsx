import { type KeyboardEvent, type MouseEvent, type ReactElement, cloneElement, useEffect, useRef } from 'react'
import { stepByKey } from '~/kit/fields/choice-group'
import { useStrip } from '~/kit/media/carousel-strip'
import { StripButtons } from '~/kit/media/strip-buttons'
import * as styles from './type-selector.css'

type OptionProps = Record<'data-type' | 'praiseType', string> & { tabIndex: number }

interface Props {
  ariaLabel: string
  selectedType: string
  onSelect(type: string): void
  /** Each has a `data-type`. */
  children: ReactElement<Partial<OptionProps>>[]
}

/** Options in a row that is scrolled sideways. The chosen one moves into the middle; the arrow keys choose. */
export function TypeSelector({ ariaLabel, selectedType, onSelect, children }: Props) {
  const { ref, ...paging } = useStrip<HTMLDivElement>()
  const list = useRef<HTMLDivElement>(null)
  const types = children.map(({ props }) => props.praiseType)
  const stop = types.includes(selectedType) ? selectedType : types[0]

  useEffect(() => {
    const chosen = optionsIn(list.current).find(({ dataset }) => dataset.type === selectedType)
    chosen?.scrollIntoView({ inline: 'center', block: 'nearest' })
  }, [selectedType])

  const choose = ({ target }: MouseEvent) => {
    const type = target instanceof Element && target.closest<HTMLElement>('[data-type]')?.dataset.type
    if (type) onSelect(type)
  }
  const chooseByKey = (event: KeyboardEvent) => {
    const step = stepByKey(event.key, 'horizontal')
    const options = optionsIn(list.current)
    const next = options[options.findIndex((option) => option === document.activeElement) + step]
    if (step === 0) return
    event.preventDefault()
    if (!next?.dataset.type) return
    next.focus()
    onSelect(next.dataset.type)
  }
  return (
    <div className={styles.selector}>
      <div
        ref={(element) => {
          list.current = element
          ref(element)
        }}
        role="listbox"
        aria-label={ariaLabel}
        aria-orientation="horizontal"
        aria-required
        className={styles.list}
        onClick={choose}
        onKeyDown={chooseByKey}
      >
        {children.map((option, index) => cloneElement(option, { tabIndex: types[index] === stop ? 0 : -1 }))}
      </div>
      <StripButtons {...paging} />
    </div>
  )
}

const optionsIn = (list: HTMLElement | null) => [...(list?.querySelectorAll<HTMLElement>('[data-type]') ?? [])]
