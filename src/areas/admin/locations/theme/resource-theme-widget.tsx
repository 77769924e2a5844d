/*
 * Draws one card of the theme page: a sample of the place, the settings that aren't automatic, its
 * status colours and its buttons. Values are shown after filling in `resource` from
 * `defaultResource`, while `resource` itself decides whether there are status dots and a second
 * button. Nothing is saved here: the buttons hand over to the callbacks, and the parent does the
 * rest.
 */
import { Pencil, RotateCcw, Trash2 } from 'lucide-react'
import { displayModes } from '~/data/maps/display-modes'
import { getSubTypesList } from '~/data/maps/place-kinds'
import { type ResourceTheme, statusNames, themeHelper } from '~/data/maps/theme-helper'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { IconButton } from '~/kit/buttons/icon-button'
import { Icon } from '~/kit/icons/icon'
import { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { getStatusLabel, revertLabel } from './status-colors'
import * as styles from './theme.css'

interface Props {
  resource: ResourceTheme
  /** What holds for all places of the type. */
  defaultResource: ResourceTheme
  /**
   * Set when a layer is edited, missing for the account as a whole. Here it just picks the wording
   * of the revert button.
   */
  layerSettingId?: string
  /**
   * Decides whether the second button removes or reverts: its icon, its label and the callback it
   * runs.
   */
  isRemovable: boolean
  onEdit(): void
  onDelete(): void
  onRevert(): void
}

/** How places of one kind look on plans. */
export function MapResourceThemeWidget({
  resource,
  defaultResource,
  layerSettingId,
  isRemovable,
  onEdit,
  onDelete,
  onRevert,
}: Props) {
  const { name } = resource
  const model = themeHelper.fillIn(resource, defaultResource)
  const showRevertBtn = themeHelper.isShowRevertBtn(resource)
  const photo = imagePreview(model.photoContentId)
  // Pairs of label and value. What is empty or left on automatic is dropped, so a card with
  // automatic names and chosen markers lists the markers alone.
  const facts = [
    [t('MAPS.THEME.NAMES', 'Names'), model.labelDisplay],
    // The first way to draw plans has no markers to choose.
    ...(floorplanHelper.getVersion() === 2 ? [[t('MAPS.THEME.MARKERS', 'Markers'), model.markerDisplay]] : []),
    ...(bookingSwitches.isSurfaceSensorInformationEnabled()
      ? [[t('MAPS.THEME.HEALTH', 'Health information'), model.healthInfoDisplay]]
      : []),
  ].filter(([, value]) => value && value !== displayModes.Auto)
  // The dots depend on `resource` having status colours, though their colours are read from the
  // filled-in model. A kind that has them from the default alone draws none.
  return (
    <li className={styles.card}>
      <div className={styles.sample} style={{ '--fill': model.color }}>
        {photo && <img src={photo} alt="" className={styles.photo} />}
        <span className={styles.place}>
          <Icon path={iconOf(resource)} size={20} />
        </span>
      </div>
      <div className={styles.words}>
        <h3 className={styles.cardName}>{name}</h3>
        {facts.map(([fact, value]) => (
          <span key={fact} className={styles.fact}>
            {fact}: {themeHelper.translateDisplayLabel(value)}
          </span>
        ))}
        {resource.statusColors && (
          <ul className={styles.dots}>
            {statusNames.map((status) => (
              <li
                key={status}
                role="img"
                aria-label={`${getStatusLabel(status)} ${themeHelper.convertToHex(model.statusColors?.[status])}`}
                className={styles.dot}
                style={{ '--fill': model.statusColors?.[status] }}
              />
            ))}
          </ul>
        )}
      </div>
      <div className={styles.cardActions}>
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Pencil}
          iconA11yMessage={t('MAPS.THEME.EDIT', 'Edit {{name}}', { name })}
          onClick={onEdit}
        />
        {showRevertBtn && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={isRemovable ? Trash2 : RotateCcw}
            iconA11yMessage={
              isRemovable
                ? t('MAPS.THEME.REMOVE', 'Remove {{name}}', { name })
                : `${revertLabel(layerSettingId)}: ${name}`
            }
            onClick={isRemovable ? onDelete : onRevert}
          />
        )}
      </div>
    </li>
  )
}

const typeIcons = { room: 'icon-room', space: 'icon-desk', poi: 'icon-geo' }

/**
 * `subType` has to be in lower case already, as just the list's side is lowered: `TrainingRoom`
 * there matches `trainingroom` here. A kind without an entry falls back to its type, so an
 * unlisted `space` gets `icon-desk`.
 */
const iconOf = ({ type, subType }: ResourceTheme): string =>
  getSubTypesList(type).find(({ value }) => value.toLowerCase() === subType)?.icon ?? typeIcons[type]
