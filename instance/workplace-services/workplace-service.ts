/*
 * Gives the shapes of services, their menus, categories, items and orders, and merges them into
 * Records under the keys by which data is kept. The shapes refer to one another by plain id
 * strings, which the compiler can't tell apart.
 */
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    workplaceServices: WorkplaceService
    serviceMenus: ServiceMenu
    menuCategories: MenuCategory
    menuItems: MenuItem
    serviceOrders: ServiceOrder
  }
}

/** Something that can be ordered with a room. */
export interface WorkplaceService extends Stored {
  name: string
  status: 'Active' | 'Inactive'
}

export interface ServiceMenu extends Stored {
  name: string
  serviceId: string
  status: 'Active' | 'Inactive'
  /** Minutes. */
  preparationTime: number
}

export interface MenuCategory extends Stored {
  name: string
  serviceId: string
}

export interface MenuItem extends Stored {
  name: string
  serviceId: string
  categoryId: string
  menuIds: string[]
  price: { amount: number; currency: string }
  photo: { contentId: string } | null
  isInStock: boolean
}

/**
 * Both the reservation and the checkpoint may be missing, and a line needs no more than an id and
 * an amount.
 */
export interface ServiceOrder extends Stored {
  reservationId?: string
  checkpointId?: string
  orderedBy: string
  items: { id: string; name?: string; amount: number; instructions?: string; price?: MenuItem['price'] }[]
  status: string
}
