/** The right to care for other people's bookings in a location. */
export interface UserPermission extends ServerUserPermission {
  _dtoType: 'reservationUserPermissions'
}

export interface ServerUserPermission {
  id: string
  locationId: string
  locationName?: string
  /** "Concierge" */
  role: string
  permissions?: string[]
}
