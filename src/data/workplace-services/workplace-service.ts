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
}
