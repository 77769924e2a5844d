import { Plus } from 'lucide-react'
import { useRef } from 'react'
import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import { userAttributesService } from '~/data/users/user-attributes-service'
import { Icon } from '~/kit/icons/icon'
import { PageAction } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { askToDelete } from '~/platform/ask-to-delete'
import { modalService } from '~/platform/dialogs'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { changeAttribute } from './change-attribute'

/** What the organisation keeps about its people, in the order in which profiles show it. */
export default function UmUserProfileSettings() {
  const table = useRef<TableApi<AttributeRow>>(null)
  const systemCount = useRef(0)
  const hasRoom = useMediaQuery(mediaQueries.tabletPortrait)
  const reload = () => void table.current?.reloadData()

  const getItems = async () => {
    const { systemAttributes, customAttributes } = await userAttributesService.getCustomAttributes()
    const items = [
      ...systemAttributes.flatMap((one) => (one ? toRow(one, true, openDialog) : [])),
      ...customAttributes.flatMap((one) => (one ? toRow(one, false, openDialog) : [])),
    ]
    systemCount.current = items.filter(({ isSystemAttribute }) => isSystemAttribute).length
    return { items, totalItems: items.length }
  }
  async function openDialog(item?: AttributeRow): Promise<void> {
    const resolve = { item: item?.attribute && { ...item.attribute, isSystemAttribute: item.isSystemAttribute } }
    // Whoever leaves it changes nothing.
    const isSaved = await modalService.openCustom({ component: 'umUserCustomAttributesModal', resolve }).then(
      () => true,
      () => false,
    )
    if (isSaved) reload()
  }
  const sortOrderChanged = async ({ attribute }: AttributeRow, place: number) => {
    const order = place - systemCount.current
    if (order < 1) {
      notificationHelper.showWarning(
        t('USERS.ATTRIBUTES.SYSTEM_FIRST', 'Custom attributes are not allowed to appear before system attributes'),
      )
    } else {
      await move(attribute, order)
    }
    reload()
  }
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} onClick={() => void openDialog()}>
          {t('USERS.ATTRIBUTES.ADD', 'Add attribute')}
        </PageAction>
      </EditorAction>
      <ItemTable
        ref={table}
        aria-label={t('USERS.ATTRIBUTES.LIST', 'What profiles hold')}
        columns={getColumns()}
        showHeader
        dragSort
        orderInput={hasRoom}
        paging={{ itemsPerPage: 100 }}
        retrieveItemsAsync={getItems}
        sortOrderChanged={sortOrderChanged}
        onActionMenuItemClick={(item, action) => {
          if (action === 'edit') void openDialog(item)
          else void remove(item.attribute).then((isGone) => isGone && reload())
        }}
        onDataFailure={() =>
          notificationHelper.showError(t('USERS.ATTRIBUTES.FAILED', 'Error getting custom attributes'))
        }
      />
    </>
  )
}

interface AttributeRow {
  id: string
  name: string
  attribute: CustomAttributeDefinition
  isSystemAttribute: boolean
  isFixed: boolean
  _ActionMenu: readonly MenuGroup[]
  onItemClick?: () => void
}

function toRow(
  attribute: CustomAttributeDefinition,
  isSystemAttribute: boolean,
  open: (item: AttributeRow) => Promise<void>,
): AttributeRow {
  const { id, displayName: name, propertyName } = attribute
  const isEditable = !isSystemAttribute || !unchangeable.includes(propertyName)
  const row = { id, name, attribute, isSystemAttribute, isFixed: isSystemAttribute, _ActionMenu: [] }
  if (!isEditable) return row
  return { ...row, _ActionMenu: [{ items: getMenu(isSystemAttribute) }], onItemClick: () => void open(row) }
}

/** Everybody has them, and everybody sees them. */
const unchangeable = ['firstname', 'lastname', 'userName']

const getMenu = (isSystemAttribute: boolean) => [editAction(), ...(isSystemAttribute ? [] : [deleteAction()])]

const getColumns = (): TableColumn<AttributeRow>[] => [
  { name: 'name', label: t('USERS.ATTRIBUTES.DISPLAY_NAME', 'Display Name') },
  {
    name: 'propertyName',
    label: t('USERS.ATTRIBUTES.PROPERTY', 'Property'),
    cellClass: 'hide-column-sm',
    template: ({ item }) => item.attribute.propertyName,
  },
  {
    name: 'inputType',
    label: t('USERS.ATTRIBUTES.INPUT_TYPE', 'Input Type'),
    cellClass: 'hide-column-sm',
    template: ({ item: { attribute } }) => {
      if (attribute.inputType === 'Integer') return t('USERS.ATTRIBUTES.NUMBER', 'Number')
      return attribute.inputType === 'String' ? t('USERS.ATTRIBUTES.TEXT', 'String') : attribute.inputType
    },
  },
  {
    name: 'isRequired',
    label: t('USERS.ATTRIBUTES.REQUIRED', 'Required'),
    cellClass: 'hide-column-sm',
    template: ({ item }) => (item.attribute.isRequired ? t('COMMON.LABELS.YES', 'Yes') : t('COMMON.LABELS.NO', 'No')),
  },
  {
    name: 'isVisible',
    label: t('USERS.ATTRIBUTES.VISIBILITY', 'Visibility'),
    cellClass: 'hide-column-sm',
    template: ({ item }) =>
      item.attribute.isVisible ? t('USERS.ATTRIBUTES.VISIBLE', 'Visible') : t('USERS.ATTRIBUTES.HIDDEN', 'Hidden'),
  },
  {
    name: 'icon',
    label: t('USERS.ATTRIBUTES.ICON', 'Icon'),
    cellClass: 'hide-column-sm',
    width: 64,
    template: ({ item: { attribute } }) => attribute.icon && <Icon path={attribute.icon} />,
  },
]

/** Its place counts among the custom ones. */
async function move({ id }: CustomAttributeDefinition, order: number): Promise<void> {
  await tellOutcome(
    changeAttribute(id, { order }),
    undefined,
    t('USERS.ATTRIBUTES.NOT_MOVED', 'Failed to update the order. Please try again'),
  )
}

async function remove({ id, displayName }: CustomAttributeDefinition): Promise<boolean> {
  const isSure = await askToDelete(
    t(
      'USERS.ATTRIBUTES.CONFIRM_DELETE',
      'You are about to delete the custom attribute <b>{{name}}</b>. Do you want to proceed?',
      { name: escapeHtml(displayName) },
    ),
  )
  return (
    isSure &&
    tellOutcome(
      userAttributesService.deleteCustomAttribute(id),
      t('USERS.ATTRIBUTES.DELETED', 'The custom attribute has been deleted.'),
    )
  )
}
