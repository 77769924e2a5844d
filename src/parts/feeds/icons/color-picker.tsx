import { ColorField } from '~/kit/fields/color-field'
import { ColorSwatches } from '~/kit/fields/color-swatches'
import { stack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'

interface Props {
  /** As CSS writes it; empty for none. */
  selectedColor: string
  /** The organisation’s own, offered first. */
  brandColor?: string
  onChange(choice: { color: string }): void
}

/** The colour of a channel or a group: one of a few, or any other. */
export const RazColorPicker = ({ selectedColor, brandColor, onChange }: Props) => (
  <div className={stack}>
    <ColorSwatches
      label={t('CHANNELS.LABELS.COLOR', 'Color')}
      swatches={colorList(brandColor)}
      value={selectedColor || null}
      onChange={(color) => onChange({ color })}
    />
    <ColorField
      hasAlpha
      clearable
      aria-label={t('CHANNELS.LABELS.OTHER_COLOR', 'Another color')}
      value={selectedColor}
      onChange={(color) => onChange({ color })}
    />
  </div>
)

const colorList = (brandColor?: string) => [
  brandColor
    ? { value: brandColor, label: t('CHANNELS.COLORS.BRAND', 'Your organization’s color') }
    : { value: '#77ABD7', label: t('CHANNELS.COLORS.SKY', 'Sky') },
  { value: '#B9D9E3', label: t('CHANNELS.COLORS.MIST', 'Mist') },
  { value: '#F26F72', label: t('CHANNELS.COLORS.CORAL', 'Coral') },
  { value: '#F3B72F', label: t('CHANNELS.COLORS.HONEY', 'Honey') },
  { value: '#AC77D7', label: t('CHANNELS.COLORS.LILAC', 'Lilac') },
  { value: '#A8BCCD', label: t('CHANNELS.COLORS.SLATE', 'Slate') },
  { value: '#000000', label: t('CHANNELS.COLORS.BLACK', 'Black') },
]
