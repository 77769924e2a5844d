/*
 * Lets people give a checkpoint a color or a picture from the library, one at a time. The banner's
 * type decides which of them counts, and each change sets the type along with its value. While a
 * picture is shown, the color field is hidden.
 */
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ColorField } from '~/kit/fields/color-field'
import { FoldingSection } from '~/kit/layout/folding-section'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { t } from '~/platform/texts/texts'
import { usualBannerColor } from './checkpoint-draft'

interface Props {
  rule: ReservationRule
  onChange: (changed: Partial<ReservationRule>) => void
}

/** Stands above what people read. It is shown by its address, so the picture has to lie in the library, where it stays. */
export function BannerFields({ rule, onChange }: Props) {
  const { checkpointBannerType: type = 'Undefined', checkpointBannerUrl: url, checkpointBannerColor: color } = rule
  // An address alone isn't enough: choosing a color changes the type but leaves the address in the
  // rule, so a leftover address must not count as a picture.
  const hasPicture = Boolean(url) && type !== 'Color' && type !== 'Undefined'
  // Also serves as the picture's name in the chooser, since the rule keeps only an address. Taking
  // the picture out empties that address and sets the type back to Color.
  const name = t('RESERVATIONS.RULES.PICTURE', 'Picture')
  return (
    <FoldingSection title={t('RESERVATIONS.RULES.BANNER', 'Color or picture above it')}>
      {!hasPicture && (
        <ColorField
          label={t('RESERVATIONS.RULES.COLOR', 'Color')}
          value={color || usualBannerColor}
          onChange={(chosen) => onChange({ checkpointBannerType: 'Color', checkpointBannerColor: chosen })}
        />
      )}
      <MediaChooser
        label={name}
        maxFiles={1}
        fileTypes={['image']}
        allowUpload={false}
        value={hasPicture && url ? [{ id: url, name, type: 'image', path: url, thumbnailUrl: url }] : []}
        onChange={([file]) =>
          onChange({ checkpointBannerType: file ? 'Image' : 'Color', checkpointBannerUrl: file?.path ?? '' })
        }
      />
    </FoldingSection>
  )
}
