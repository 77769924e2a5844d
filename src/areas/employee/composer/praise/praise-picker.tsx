import { type ButtonHTMLAttributes, useEffect, useEffectEvent } from 'react'
import type { CustomPraise } from '~/data/feeds/feed-configuration'
import { PraiseBadge } from '~/parts/posts/card/praise-badge'
import { praiseTypes } from '~/parts/posts/praise-types'
import { useCustomPraises } from '~/parts/posts/use-praise-title'
import { t } from '~/platform/texts/texts'
import * as styles from './praise-picker.css'
import { TypeSelector } from './type-selector'

interface Props {
  selectedType: string
  onSelect(praiseType: string): void
}

/** What people praise each other for. Some organisations have praises of their own in place of the usual ones. */
export function PraisePicker({ selectedType, onSelect }: Props) {
  const { customPraises = [], isPending } = useCustomPraises()
  const options =
    customPraises.length > 0
      ? customPraises.map((praise) => ({ name: praise.name, title: praise.title ?? praise.name, praise }))
      : Object.entries(praiseTypes).map(([name, { text }]) => ({ name, title: text(), praise: undefined }))

  const [first] = options
  const begin = useEffectEvent(() => {
    if (!selectedType && first) onSelect(first.name)
  })
  useEffect(() => {
    if (!isPending) begin()
  }, [isPending])

  return (
    <TypeSelector
      ariaLabel={t('EMPLOYEEAPP.SHAREBOX.LABELS.PRAISE_TYPE', 'Pick a praise')}
      selectedType={selectedType}
      onSelect={onSelect}
    >
      {options.map(({ name, title, praise }) => (
        <PraiseTypeOption
          key={name}
          praiseType={name}
          title={title}
          customPraise={praise}
          selectedType={selectedType}
        />
      ))}
    </TypeSelector>
  )
}

interface OptionProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  praiseType: string
  title: string
  customPraise?: CustomPraise
  selectedType: string
}

function PraiseTypeOption({ praiseType, title, customPraise, selectedType, ...button }: OptionProps) {
  const isSelected = praiseType === selectedType
  return (
    <button
      {...button}
      type="button"
      role="option"
      aria-selected={isSelected}
      data-type={praiseType}
      className={styles.option}
    >
      {customPraise ? (
        <span
          className={styles.ownBadge}
          style={{
            backgroundImage: customPraise.iconUrl && `url(${JSON.stringify(customPraise.iconUrl)})`,
            backgroundPosition: isSelected ? '-3px -60px' : '4px -102px',
          }}
        />
      ) : (
        <PraiseBadge praiseType={praiseType} size={32} />
      )}
      {title}
    </button>
  )
}
