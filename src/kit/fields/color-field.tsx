import { type Colord, colord } from 'colord'
import { useRef, useState } from 'react'
import { ColorArea } from 'react-aria-components/ColorArea'
import { type Color, ColorPicker, parseColor } from 'react-aria-components/ColorPicker'
import { ColorSlider, ColorThumb, SliderTrack } from 'react-aria-components/ColorSlider'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import * as styles from './color-field.css'
import { type ColorSwatch, ColorSwatches } from './color-swatches'
import { ClearButton } from './clear-button'
import { bareInput } from './field.css'
import { FieldBox } from './field-box'
import { FieldFrame, type FieldTexts } from './field-frame'

export interface ColorFieldProps extends FieldTexts {
  /** As CSS writes it: #rrggbb, or #rrggbbaa with alpha last. An empty text is no colour. */
  value: string
  onChange: (color: string) => void
  /** Lets people see through the colour. */
  hasAlpha?: boolean
  /** Shows a cross that takes the colour away. */
  clearable?: boolean
  /** Offered first: the organisation's colours. */
  swatches?: readonly ColorSwatch[]
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

/** Any colour, typed or picked. Channels, zones and communities put alpha first: whoever feeds the field converts it. */
export function ColorField({
  value,
  onChange,
  hasAlpha = false,
  clearable = false,
  swatches,
  disabled = false,
  id,
  'aria-label': label,
  ...texts
}: ColorFieldProps) {
  const { translate } = useTranslations()
  const field = useRef<HTMLDivElement>(null)
  const sample = useRef<HTMLButtonElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  /** Missing while nobody types. */
  const [typed, setTyped] = useState<string>()

  const type = (text: string) => {
    setTyped(text)
    if (!text && clearable) onChange('')
    const color = colord(text.startsWith('#') ? text : `#${text}`)
    if (color.isValid()) onChange(toHex(color, hasAlpha))
  }
  return (
    <FieldFrame {...texts} id={id} disabled={disabled}>
      {(names) => (
        <FieldBox ref={field} disabled={disabled} isInvalid={Boolean(texts.error)}>
          <button
            ref={sample}
            type="button"
            className={styles.sample}
            style={{ '--tint': value || 'transparent' }}
            aria-label={translate('Pick a color')}
            aria-haspopup="dialog"
            aria-expanded={isOpen}
            disabled={disabled}
            onClick={() => setIsOpen(true)}
          />
          <input
            aria-label={label}
            {...names}
            aria-invalid={Boolean(texts.error) || undefined}
            // Reads from the left in every language, and stands beside its sample all the same.
            dir="ltr"
            className={`${bareInput} ${styles.code}`}
            disabled={disabled}
            spellCheck={false}
            maxLength={9}
            value={typed ?? value}
            onChange={(event) => type(event.target.value)}
            onBlur={() => setTyped(undefined)}
          />
          {clearable && value && !disabled && <ClearButton onClear={() => onChange('')} focusAfter={sample} />}
          <FloatingPanel
            isOpen={isOpen}
            onClose={() => setIsOpen(false)}
            triggerRef={field}
            title={texts.label ?? label}
          >
            <ColorPanel {...{ value, onChange, hasAlpha, swatches }} />
          </FloatingPanel>
        </FieldBox>
      )}
    </FieldFrame>
  )
}

type PanelProps = Pick<ColorFieldProps, 'value' | 'onChange' | 'hasAlpha' | 'swatches'>

function ColorPanel({ value, onChange, hasAlpha = false, swatches }: PanelProps) {
  const { translate } = useTranslations()
  // Kept here as it was picked: written as #rrggbb, a grey forgets its hue and the slider would jump.
  const [color, setColor] = useState(() => parseColor(colord(value).toHex()).toFormat('hsba'))
  const pick = (picked: Color) => {
    setColor(picked)
    onChange(toHex(colord(picked.toString('hexa')), hasAlpha))
  }
  return (
    <ColorPicker value={color} onChange={pick}>
      <div className={styles.panel}>
        {swatches && (
          <ColorSwatches
            swatches={swatches}
            value={toHex(colord(color.toString('hexa')), hasAlpha)}
            onChange={(swatch) => pick(parseColor(colord(swatch).toHex()).toFormat('hsba'))}
            label={translate('Suggested')}
          />
        )}
        <ColorArea colorSpace="hsb" xChannel="saturation" yChannel="brightness" className={styles.area}>
          <ColorThumb className={styles.thumb} />
        </ColorArea>
        <Slider channel="hue" />
        {hasAlpha && <Slider channel="alpha" />}
      </div>
    </ColorPicker>
  )
}

const Slider = ({ channel }: { channel: 'hue' | 'alpha' }) => (
  <ColorSlider colorSpace="hsb" channel={channel}>
    <SliderTrack
      className={styles.track}
      style={({ defaultStyle }) => ({ background: `${defaultStyle.background}, ${styles.chequers}` })}
    >
      <ColorThumb className={styles.thumb} />
    </SliderTrack>
  </ColorSlider>
)

const toHex = (color: Colord, hasAlpha: boolean) => (hasAlpha ? color : color.alpha(1)).toHex()
