import { Bold, Italic, Underline } from 'lucide-react'
import { Toolbar } from 'react-aria-components/Toolbar'
import { Icon } from '~/kit/icons/icon'
import { ColorField } from '~/kit/fields/color-field'
import { Select } from '~/kit/fields/select'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { asText, type CardInputProps } from './card-input'
import * as styles from './card-inputs.css'
import { CardTextBox } from './card-texts'

/** A line of text, and how it looks: its font, its colour, its weight. The names are those of CSS. */
export function ClmCardTextStyle(properties: CardInputProps) {
  const { schema, inputStyle, customFonts, onStyleChange } = properties
  const style = isRecord(inputStyle) ? inputStyle : {}
  const fonts = findFonts(schema.options, customFonts)
  const change = (changes: Record<string, string>) => onStyleChange({ ...style, ...changes })
  const looks = [
    { icon: Bold, name: t('COMMON.TEXT.BOLD', 'Bold'), field: 'fontWeight', value: 'bold' },
    { icon: Italic, name: t('COMMON.TEXT.ITALIC', 'Italic'), field: 'fontStyle', value: 'italic' },
    { icon: Underline, name: t('COMMON.TEXT.UNDERLINED', 'Underlined'), field: 'textDecoration', value: 'underline' },
  ]
  return (
    <div className={styles.styledText}>
      <CardTextBox {...properties} />
      <Toolbar aria-label={t('LIBRARY.CARDS.TEXT_LOOK', 'Look of the text')} className={styles.looks}>
        {looks.map(({ icon, name, field, value }) => (
          <button
            key={field}
            type="button"
            className={styles.look}
            aria-label={name}
            aria-pressed={style[field] === value}
            onClick={() => change({ [field]: style[field] === value ? '' : value })}
          >
            <Icon path={icon} />
          </button>
        ))}
        {fonts && (
          <Select
            aria-label={t('LIBRARY.CARDS.FONT', 'Font')}
            placeholder={t('LIBRARY.CARDS.FONT', 'Font')}
            className={styles.font}
            options={fonts.map((font) => ({ value: font, label: font }))}
            value={asText(style.fontfamily ?? style.fontFamily) || null}
            // Pages read either name.
            onChange={(font) => change({ fontFamily: font, fontfamily: font })}
          />
        )}
        <div className={styles.textColor}>
          <ColorField
            aria-label={t('LIBRARY.CARDS.TEXT_COLOUR', 'Color of the text')}
            clearable
            value={asText(style.color)}
            onChange={(color) => change({ color })}
          />
        </div>
      </Toolbar>
    </div>
  )
}

/** Those that people have sent come first. Undefined where the template doesn't let anybody choose. */
export function findFonts(
  { font, fontfamily }: Record<string, unknown> = {},
  customFonts: readonly string[],
): string[] | undefined {
  if (font === false || (!font && !fontfamily)) return undefined
  const offered = Array.isArray(fontfamily) ? fontfamily.map(String) : []
  return [...new Set([...customFonts, ...offered])]
}
