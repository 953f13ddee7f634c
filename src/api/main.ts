import { MainCountTrend, MainOverview, MainProfitTrend, MainRank } from '../model/board'
import { Bulletin } from '../model/office'
import { listOf } from '../model/record'
import { plainRead, read, write } from './operation'
import { dataList, pageOf, recordFrom, single } from './result'

export const getOverview = plainRead('v1/customer/overview', single(MainOverview))
export const getRank = plainRead('v1/contract/getRank', dataList(listOf(MainRank)))
export const getSaleRanking = read('v1/contract/saleRankList', pageOf(MainRank))
export const getTeamRanking = read('v1/contract/teamRankList', pageOf(MainRank))
export const getCountTrends = plainRead('v1/contract/getCountTrend', recordFrom(dataList(listOf(MainCountTrend))))
export const getProfitTrends = plainRead('v1/contract/getProfitTrend', recordFrom(dataList(listOf(MainProfitTrend))))
export const getBulletins = plainRead('v1/office/bulletin/getBulletin', dataList(listOf(Bulletin)))
/** Marks a message as read. */
export const updateMessage = write('v1/system/message/reading/')
