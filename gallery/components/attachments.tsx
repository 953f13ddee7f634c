import { buildScaffoldPage } from '../../src/components/common_detail_edit/page_frame'
import { PhotoPickerTool } from '../../src/components/photo/photo_picker_tool'
import { actions, actionType } from '../../src/framework/action'
import { page, reducerOf, type ViewProps } from '../../src/framework/component'
import type { JsonMap } from '../../src/model/record'
import { signIn, stage } from '../stage'

const picture = (index: number) =>
  `data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path fill="hsl(${index * 30} 60%25 70%25)" d="M0 0h4v3H0z"/></svg>`

// `count` says how many pictures the contract has already. Each was picked on a phone that is no longer at hand.
const count = Number(new URLSearchParams(location.search).get('count'))
const stored = Array.from({ length: count }, (_, index) => ({
  name: `合同第${index + 1}页.png`,
  path: 'blob:null/gone',
  url: picture(index),
}))

interface State {
  readonly file: readonly JsonMap[]
}

const Act = actions('Act', { changeFile: actionType<State['file']>() })

await signIn()

export default stage(
  page<State>({
    initState: () => ({ file: stored }),
    buildReducer: reducerOf((on, put) => on(Act.changeFile, put('file'))),
    buildView: ({ state: { file }, dispatch, context }: ViewProps<State>) =>
      buildScaffoldPage({
        context,
        title: '附件',
        child: (
          <div style={{ padding: 16 }}>
            <PhotoPickerTool value={file} onChange={(files) => dispatch(Act.changeFile(files))} />
            <output style={{ overflowWrap: 'anywhere' }}>
              {JSON.stringify(file.flatMap((each) => (each.isUploading ? [] : [[each.oldname, each.extension]])))}
            </output>
          </div>
        ),
      }),
  }),
)
