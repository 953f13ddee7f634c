import { Bulletin } from '../model/office'
import { read } from './operation'
import { pageOf } from './result'

export const getMyBulletins = read('v1/office/bulletin', pageOf(Bulletin))
