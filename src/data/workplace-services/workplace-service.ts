/** Something that can be ordered with a reservation, such as catering. */
export interface WorkplaceService {
  id: string
  name: string
  status?: string
}

/** What a service offers at one time or place. */
export interface ServiceMenu {
  id: string
  name: string
  serviceId: string
  status?: string
  /** Minutes that the service needs to have everything ready. */
  preparationTime?: number
}

export interface MenuCategory {
  id: string
  name: string
  serviceId: string
}

export interface MenuItem {
  id: string
  name: string
  serviceId?: string
  categoryId?: string
  /** The menus that it is on. */
  menuIds?: string[]
  price?: { amount: number; currency: string }
  photo?: { contentId: string } | null
  isInStock?: boolean
}

/** The items of one category, as a list of categories holds them. */
export interface CategoryItems {
  categoryName: string
  menuItems: MenuItem[]
}

/** As the server sends it. It may leave out the list of a category in which there is nothing. */
export type ServerCategoryItems = Pick<CategoryItems, 'categoryName'> & Partial<CategoryItems>

/** What somebody has ordered for a reservation. The server keeps whatever else stands in it. */
export interface ServiceOrder {
  id: string
  /** The reservation that it is for, and the checkpoint that it settles. */
  reservationId?: string
  checkpointId?: string
  /** `amount` says how many. */
  items: { id: string; name?: string; amount: number; instructions?: string; price?: MenuItem['price'] }[]
  status?: string
  createdAt?: string
}

/** How many there are of each status: { Active: 2, Inactive: 1 } */
export type StatusSummary = Record<string, number>
