/** Who made a record and changed it last, and when. */
export interface Stamps {
  createdAt?: string
  createdBy?: string
  createdByUserId?: string
  updatedAt?: string
  updatedBy?: string
  updatedByUserId?: string
}
