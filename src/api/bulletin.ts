import { Bulletin } from '../model/office'
import { read } from './operation'
import { pagedList } from './result'

export const getMyBulletins = read('v1/office/bulletin', pagedList(Bulletin))
