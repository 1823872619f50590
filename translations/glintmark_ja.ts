<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="ja" sourcelanguage="en">
<context>
    <name>ActionTable</name>
    <message>
        <source>Exposure Merge...</source>
        <translation>露出合成...</translation>
    </message>
    <message>
        <source>Single Raw Photo...</source>
        <translation>1枚のRAW写真...</translation>
    </message>
    <message>
        <source>Batch Merge...</source>
        <translation>一括合成...</translation>
    </message>
    <message>
        <source>Apply Initial Settings</source>
        <translation>初期設定を適用</translation>
    </message>
    <message>
        <source>Apply Default Settings</source>
        <translation>デフォルト設定を適用</translation>
    </message>
    <message>
        <source>Reset All Settings</source>
        <translation>すべての設定をリセット</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>外部メタデータを統合</translation>
    </message>
    <message>
        <source>Save as RAW default...</source>
        <translation>RAWのデフォルトとして保存...</translation>
    </message>
    <message>
        <source>Save as rendered default...</source>
        <translation>JPEG/TIFFのデフォルトとして保存...</translation>
    </message>
    <message>
        <source>Save as camera default...</source>
        <translation>カメラのデフォルトとして保存...</translation>
    </message>
    <message>
        <source>Stack</source>
        <translation>スタック</translation>
    </message>
    <message>
        <source>Unstack</source>
        <translation>スタック解除</translation>
    </message>
    <message>
        <source>Roll/Unroll Stack</source>
        <translation>スタックを開閉</translation>
    </message>
    <message>
        <source>New Version from Current</source>
        <translation>現在の設定から新規バージョン</translation>
    </message>
    <message>
        <source>New Version from Master</source>
        <translation>マスターから新規バージョン</translation>
    </message>
    <message>
        <source>New Version from Import</source>
        <translation>読み込み時から新規バージョン</translation>
    </message>
    <message>
        <source>New Version from Defaults</source>
        <translation>デフォルトから新規バージョン</translation>
    </message>
    <message>
        <source>Remove Version</source>
        <translation>バージョンを削除</translation>
    </message>
    <message>
        <source>Rename Version</source>
        <translation>バージョン名を変更</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>マスターファイルの場所を表示</translation>
    </message>
    <message>
        <source>0 Stars</source>
        <translation>星0</translation>
    </message>
    <message>
        <source>1 Star</source>
        <translation>星1</translation>
    </message>
    <message>
        <source>2 Stars</source>
        <translation>星2</translation>
    </message>
    <message>
        <source>3 Stars</source>
        <translation>星3</translation>
    </message>
    <message>
        <source>4 Stars</source>
        <translation>星4</translation>
    </message>
    <message>
        <source>5 Stars</source>
        <translation>星5</translation>
    </message>
    <message>
        <source>No Label</source>
        <translation>ラベルなし</translation>
    </message>
    <message>
        <source>Red Label</source>
        <translation>レッドラベル</translation>
    </message>
    <message>
        <source>Yellow Label</source>
        <translation>イエローラベル</translation>
    </message>
    <message>
        <source>Green Label</source>
        <translation>グリーンラベル</translation>
    </message>
    <message>
        <source>Blue Label</source>
        <translation>ブルーラベル</translation>
    </message>
    <message>
        <source>Purple Label</source>
        <translation>パープルラベル</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>採用フラグを付ける</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>不採用フラグを付ける</translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>フラグをクリア</translation>
    </message>
    <message>
        <source>Magnifier</source>
        <translation>ルーペ</translation>
    </message>
    <message>
        <source>History</source>
        <translation>履歴</translation>
    </message>
    <message>
        <source>EXIF Viewer</source>
        <translation>EXIFビューアー</translation>
    </message>
    <message>
        <source>Next Image</source>
        <translation>次の画像</translation>
    </message>
    <message>
        <source>Previous Image</source>
        <translation>前の画像</translation>
    </message>
    <message>
        <source>New Catalog...</source>
        <translation>新規カタログ...</translation>
    </message>
    <message>
        <source>Open Catalog...</source>
        <translation>カタログを開く...</translation>
    </message>
    <message>
        <source>Close Catalog</source>
        <translation>カタログを閉じる</translation>
    </message>
    <message>
        <source>Write standard XMP for entire catalog</source>
        <translation>カタログ全体の標準XMPを書き込み</translation>
    </message>
    <message>
        <source>Write Glintmark XMP for entire catalog</source>
        <translation>カタログ全体のGlintmark XMPを書き込み</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>パン</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>クリックWB</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>トリミング</translation>
    </message>
    <message>
        <source>Red Eye Removal</source>
        <translation>赤目補正</translation>
    </message>
    <message>
        <source>Straightening</source>
        <translation>傾き補正</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>赤目</translation>
    </message>
    <message>
        <source>Circle Region</source>
        <translation>円形領域</translation>
    </message>
    <message>
        <source>Polygon Region</source>
        <translation>多角形領域</translation>
    </message>
    <message>
        <source>Curve Region</source>
        <translation>曲線領域</translation>
    </message>
    <message>
        <source>Brush Region</source>
        <translation>ブラシ領域</translation>
    </message>
    <message>
        <source>Open File...</source>
        <translation>ファイルを開く...</translation>
    </message>
    <message>
        <source>Recent Files</source>
        <translation>最近使ったファイル</translation>
    </message>
    <message>
        <source>Download...</source>
        <translation>ダウンロード...</translation>
    </message>
    <message>
        <source>Import Photos from Folder...</source>
        <translation>フォルダーから写真を読み込み...</translation>
    </message>
    <message>
        <source>Import Selected Files...</source>
        <translation>選択したファイルを読み込み...</translation>
    </message>
    <message>
        <source>Quick Import of Selected Files</source>
        <translation>選択したファイルをクイック読み込み</translation>
    </message>
    <message>
        <source>Import Keywords...</source>
        <translation>キーワードを読み込み...</translation>
    </message>
    <message>
        <source>Toggle 1:1</source>
        <translation>1:1表示を切り替え</translation>
    </message>
    <message>
        <source>Toggle Fit</source>
        <translation>全体表示を切り替え</translation>
    </message>
    <message>
        <source>Zoom 1:1</source>
        <translation>1:1表示</translation>
    </message>
    <message>
        <source>Zoom to Fit</source>
        <translation>全体表示</translation>
    </message>
    <message>
        <source>Increase Zoom</source>
        <translation>拡大</translation>
    </message>
    <message>
        <source>Decrease Zoom</source>
        <translation>縮小</translation>
    </message>
    <message>
        <source>Increase Magnifier Zoom</source>
        <translation>ルーペの倍率を上げる</translation>
    </message>
    <message>
        <source>Decrease Magnifier Zoom</source>
        <translation>ルーペの倍率を下げる</translation>
    </message>
    <message>
        <source>Increase Magnifier Size</source>
        <translation>ルーペを大きくする</translation>
    </message>
    <message>
        <source>Decrease Magnifier Size</source>
        <translation>ルーペを小さくする</translation>
    </message>
    <message>
        <source>+1/10 Stop EV</source>
        <translation>+1/10 EV</translation>
    </message>
    <message>
        <source>+1/2 Stop EV</source>
        <translation>+1/2 EV</translation>
    </message>
    <message>
        <source>+1/3 Stop EV</source>
        <translation>+1/3 EV</translation>
    </message>
    <message>
        <source>-1/10 Stop EV</source>
        <translation>-1/10 EV</translation>
    </message>
    <message>
        <source>-1/2 Stop EV</source>
        <translation>-1/2 EV</translation>
    </message>
    <message>
        <source>-1/3 Stop EV</source>
        <translation>-1/3 EV</translation>
    </message>
    <message>
        <source>Reset to 0 EV</source>
        <translation>0 EVにリセット</translation>
    </message>
    <message>
        <source>+1 Tint</source>
        <translation>色かぶり +1</translation>
    </message>
    <message>
        <source>-1 Tint</source>
        <translation>色かぶり -1</translation>
    </message>
    <message>
        <source>+50 Temp</source>
        <translation>色温度 +50</translation>
    </message>
    <message>
        <source>-50 Temp</source>
        <translation>色温度 -50</translation>
    </message>
    <message>
        <source>Reset White Balance</source>
        <translation>ホワイトバランスをリセット</translation>
    </message>
    <message>
        <source>Rotate CCW</source>
        <translation>左に回転</translation>
    </message>
    <message>
        <source>Rotate CW</source>
        <translation>右に回転</translation>
    </message>
    <message>
        <source>Rotate 0°</source>
        <translation>回転 0°</translation>
    </message>
    <message>
        <source>Rotate Left 90°</source>
        <translation>左に90°回転</translation>
    </message>
    <message>
        <source>Rotate 180°</source>
        <translation>180°回転</translation>
    </message>
    <message>
        <source>Rotate Right 90°</source>
        <translation>右に90°回転</translation>
    </message>
    <message>
        <source>Write standard XMP files</source>
        <translation>標準XMPファイルを書き込み</translation>
    </message>
    <message>
        <source>Write Glintmark XMP files</source>
        <translation>Glintmark XMPファイルを書き込み</translation>
    </message>
    <message>
        <source>Filter Panel</source>
        <translation>フィルターパネル</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>全画面表示</translation>
    </message>
    <message>
        <source>Toggle Status Bar</source>
        <translation>ステータスバーを切り替え</translation>
    </message>
    <message>
        <source>Toggle Orientation</source>
        <translation>配置の向きを切り替え</translation>
    </message>
    <message>
        <source>Image View</source>
        <translation>画像表示</translation>
    </message>
    <message>
        <source>Standard View</source>
        <translation>標準表示</translation>
    </message>
    <message>
        <source>Thumbnail View</source>
        <translation>サムネイル表示</translation>
    </message>
    <message>
        <source>Black Point Tool</source>
        <translation>ブラックポイントツール</translation>
    </message>
    <message>
        <source>Grey Point Tool</source>
        <translation>グレーポイントツール</translation>
    </message>
    <message>
        <source>White Point Tool</source>
        <translation>ホワイトポイントツール</translation>
    </message>
    <message>
        <source>Export Files</source>
        <translation>ファイルを書き出し</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>コピーを作成</translation>
    </message>
    <message>
        <source>Create a Web Gallery</source>
        <translation>Webギャラリーを作成</translation>
    </message>
    <message>
        <source>New Batch Preset</source>
        <translation>新規バッチプリセット</translation>
    </message>
    <message>
        <source>&amp;Copy Image Settings</source>
        <translation>画像設定をコピー(&amp;C)</translation>
    </message>
    <message>
        <source>&amp;Copy Selective Image Settings</source>
        <translation>画像設定を選択してコピー(&amp;S)</translation>
    </message>
    <message>
        <source>&amp;Paste Image Settings</source>
        <translation>画像設定をペースト(&amp;P)</translation>
    </message>
    <message>
        <source>&amp;Paste to Active Version</source>
        <translation>アクティブなバージョンにペースト(&amp;V)</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>すべて選択</translation>
    </message>
    <message>
        <source>Deselect All</source>
        <translation>すべて選択解除</translation>
    </message>
    <message>
        <source>&amp;Rebuild Previews</source>
        <translation>プレビューを再構築(&amp;R)</translation>
    </message>
    <message>
        <source>&amp;About Glintmark 2...</source>
        <translation>Glintmark 2について(&amp;A)...</translation>
    </message>
    <message>
        <source>&amp;Check for Updates...</source>
        <translation>アップデートを確認(&amp;C)...</translation>
    </message>
    <message>
        <source>System Info...</source>
        <translation>システム情報...</translation>
    </message>
    <message>
        <source>Glintmark 2 Help</source>
        <translation>Glintmark 2 ヘルプ</translation>
    </message>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Glintmark 2 ラーニングセンター</translation>
    </message>
    <message>
        <source>Slideshow...</source>
        <translation>スライドショー...</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>複数画像表示を切り替え</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>位置とズームを固定</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>新規ライブラリフォルダー...</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>終了</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>環境設定...</translation>
    </message>
    <message>
        <source>Toggle Left Panel</source>
        <translation>左パネルを切り替え</translation>
    </message>
    <message>
        <source>Toggle Right Panel</source>
        <translation>右パネルを切り替え</translation>
    </message>
    <message>
        <source>Toggle Both Left and Right Panel</source>
        <translation>左右のパネルを切り替え</translation>
    </message>
    <message>
        <source>Install Plugin...</source>
        <translation>プラグインをインストール...</translation>
    </message>
    <message>
        <source>Toggle Soft Proofing</source>
        <translation>ソフトプルーフを切り替え</translation>
    </message>
    <message>
        <source>Print...</source>
        <translation>印刷...</translation>
    </message>
    <message>
        <source>Refresh File System</source>
        <translation>ファイルシステムを更新</translation>
    </message>
    <message>
        <source>Show/Hide Floating Tools Panel</source>
        <translation>フローティングツールパネルを表示/隠す</translation>
    </message>
    <message>
        <source>Pan Override</source>
        <translation>一時的にパン</translation>
    </message>
    <message>
        <source>Maintain Zoom When Switching Images</source>
        <translation>画像の切り替え時にズームを維持</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>クリッピング警告を切り替え</translation>
    </message>
    <message>
        <source>Float Tools Panel</source>
        <translation>ツールパネルをフロート</translation>
    </message>
    <message>
        <source>Dock Tools Panel</source>
        <translation>ツールパネルをドッキング</translation>
    </message>
    <message>
        <source>Black Point tool. Click the image to set the black point.</source>
        <translation>ブラックポイントツール。画像をクリックしてブラックポイントを設定します。</translation>
    </message>
    <message>
        <source>Grey Point tool. Click the image to set the grey point.</source>
        <translation>グレーポイントツール。画像をクリックしてグレーポイントを設定します。</translation>
    </message>
    <message>
        <source>White Point tool. Click the image to set the white point.</source>
        <translation>ホワイトポイントツール。画像をクリックしてホワイトポイントを設定します。</translation>
    </message>
    <message>
        <source>Import selected files using the last import settings.</source>
        <translation>前回の読み込み設定で、選択したファイルを読み込みます。</translation>
    </message>
    <message>
        <source>Online resource to learn about RAW Workflow and how to get the most out of your digital images with Glintmark.</source>
        <translation>RAWワークフローと、Glintmarkでデジタル画像を最大限に活かす方法を学べるオンラインリソースです。</translation>
    </message>
    <message>
        <source>Straightening. Draw a line along the horizon or an upright edge.</source>
        <translation>傾き補正。水平線か垂直な縁に沿って線を引いてください。</translation>
    </message>
</context>
<context>
    <name>ApplyInitialSettingsCommand</name>
    <message>
        <source>Apply initial settings</source>
        <translation>初期設定を適用</translation>
    </message>
</context>
<context>
    <name>ApplyPresetCmd</name>
    <message>
        <source>Apply Preset: </source>
        <translation>プリセットを適用: </translation>
    </message>
    <message>
        <source>Applied Preset: </source>
        <translation>適用したプリセット: </translation>
    </message>
</context>
<context>
    <name>ArgyllCameraProfiler</name>
    <message>
        <source>The Argyll ref folder has no file &quot;%1&quot;.</source>
        <translation>Argyllのrefフォルダーにファイル「%1」がありません。</translation>
    </message>
    <message>
        <source>Error saving profile image.</source>
        <translation>プロファイル用画像を保存できません。</translation>
    </message>
    <message>
        <source>%1 can&apos;t be started.</source>
        <translation>%1を起動できません。</translation>
    </message>
    <message>
        <source>Error running %1: %2</source>
        <translation>%1の実行エラー: %2</translation>
    </message>
    <message>
        <source>%1 didn&apos;t create a file.</source>
        <translation>%1はファイルを作成しませんでした。</translation>
    </message>
</context>
<context>
    <name>AutoCorrection</name>
    <message>
        <source>Auto Correction</source>
        <translation>自動補正</translation>
    </message>
    <message>
        <source>Correct Automatically</source>
        <translation>自動的に補正</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>色かぶり</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>オフ</translation>
    </message>
    <message>
        <source>Min</source>
        <translation>最小</translation>
    </message>
    <message>
        <source>Max</source>
        <translation>最大</translation>
    </message>
</context>
<context>
    <name>AutoCorrectionDialog</name>
    <message>
        <source>Tint</source>
        <translation>色かぶり</translation>
    </message>
    <message>
        <source>Configure Auto Correction</source>
        <translation>自動補正の設定</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>色かぶりの最大</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>色かぶりの最小</translation>
    </message>
    <message>
        <source>Make colors neutral that should be grey</source>
        <translation>グレーであるべき色をニュートラルにします</translation>
    </message>
</context>
<context>
    <name>BSplashScreen</name>
    <message>
        <source>Version: %1 x64</source>
        <translation>バージョン: %1 x64</translation>
    </message>
</context>
<context>
    <name>BToolBoxTabBar</name>
    <message>
        <source>Pinned</source>
        <translation>固定</translation>
    </message>
</context>
<context>
    <name>BUndoCommand</name>
    <message numerus="yes">
        <source>%1: %n photos</source>
        <translation>
            <numerusform>%1: 写真%n枚</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BUndoData</name>
    <message>
        <source>Unable to move or rename file.</source>
        <translation>ファイルを移動または名前変更できません。</translation>
    </message>
    <message>
        <source>Cannot Rename or Move the following file:
From: %1
  To: %2</source>
        <translation>次のファイルの名前変更または移動ができません:
元: %1
先: %2</translation>
    </message>
    <message>
        <source>That name is too long for the disk.</source>
        <translation>この名前はディスクには長すぎます。</translation>
    </message>
    <message>
        <source>Other Photos in Their Place</source>
        <translation>別の写真が同じ場所にあります</translation>
    </message>
    <message>
        <source>Another disk may be in the place of the one with these photos: it has other photos with the same names. Those files stay as they are.
%1</source>
        <translation>これらの写真があるディスクの場所に、別のディスクがある可能性があります。同じ名前の別の写真が入っています。そのファイルは変更されません。
%1</translation>
    </message>
    <message>
        <source>The disk knows no such names.</source>
        <translation>このディスクではそのような名前を使えません。</translation>
    </message>
    <message>
        <source>A program is still writing to it.</source>
        <translation>プログラムがまだ書き込んでいます。</translation>
    </message>
    <message>
        <source>Another one has the same name but for capitals, which are all one to the disk.</source>
        <translation>大文字と小文字だけが異なる名前がほかにあり、このディスクはそれらを区別しません。</translation>
    </message>
    <message>
        <source>There isn&apos;t enough room on the disk.</source>
        <translation>ディスクに十分な空き容量がありません。</translation>
    </message>
</context>
<context>
    <name>BUndoStack</name>
    <message>
        <source>Undo: </source>
        <translation>元に戻す: </translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> 失敗</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>元に戻す</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>やり直し</translation>
    </message>
    <message>
        <source>%1 %2</source>
        <comment>&quot;Undo&quot; or &quot;Redo&quot;, and the step</comment>
        <translation>%1: %2</translation>
    </message>
</context>
<context>
    <name>BatchControllerAsset</name>
    <message>
        <source>The disk with %1 is full. The batch is paused. Free some space there, then resume it.</source>
        <translation>%1があるディスクがいっぱいです。空き容量を作って再開するまで、バッチを一時停止します。</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected. The batch continues automatically when the disk is back.</source>
        <translation>%1があるディスクが接続されていません。再び接続すると、バッチは自動的に再開します。</translation>
    </message>
    <message>
        <source>The folder %1 isn&apos;t there any more. The batch continues automatically when its disk is connected, or the folder has its name back.</source>
        <translation>フォルダー%1がなくなっています。ディスクを接続するかフォルダー名を元に戻すと、バッチは自動的に再開します。</translation>
    </message>
</context>
<context>
    <name>BatchConvertDialog</name>
    <message>
        <source>Batch Convert</source>
        <translation>バッチ変換</translation>
    </message>
    <message>
        <source>There are no batches in the job list.</source>
        <translation>ジョブリストにバッチがありません。</translation>
    </message>
    <message>
        <source>Include subfolders</source>
        <translation>サブフォルダーを含める</translation>
    </message>
    <message>
        <source>Convert</source>
        <translation>変換</translation>
    </message>
    <message>
        <source>Batch</source>
        <translation>バッチ</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>フォルダー</translation>
    </message>
</context>
<context>
    <name>BatchKind</name>
    <message>
        <source>Batch Output</source>
        <translation>バッチ出力</translation>
    </message>
    <message>
        <source>Export selected files with this batch export preset?</source>
        <translation>選択したファイルをこのバッチ書き出しプリセットで書き出しますか?</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>書き出し</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>The batch could not be deleted because it contains items.</source>
        <translation>項目が含まれているため、バッチを削除できませんでした。</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this batch?</source>
        <translation>このバッチを削除しますか?</translation>
    </message>
    <message>
        <source>No photos are selected.</source>
        <translation>写真が選択されていません。</translation>
    </message>
</context>
<context>
    <name>BatchQueue</name>
    <message>
        <source>Paused</source>
        <translation>一時停止中</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>書き出し</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>コピーを作成</translation>
    </message>
    <message>
        <source>Create Web Gallery</source>
        <translation>Webギャラリーを作成</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>読み込み</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. The photos were only imported.</source>
        <translation>写真を受け取るバッチ「%1」がありません。写真は読み込みだけ行われました。</translation>
    </message>
    <message>
        <source>These presets no longer exist:

%1

Do you want to continue without them?</source>
        <translation>次のプリセットはもうありません:

%1

プリセットなしで続けますか?</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>出力先を選択</translation>
    </message>
    <message>
        <source>Which catalog should the copies be imported into?</source>
        <translation>コピーをどのカタログに読み込みますか?</translation>
    </message>
    <message>
        <source>%1 s left</source>
        <translation>残り%1秒</translation>
    </message>
    <message>
        <source>%1 min left</source>
        <translation>残り%1分</translation>
    </message>
    <message>
        <source>The batch was not processed.</source>
        <translation>バッチは処理されませんでした。</translation>
    </message>
    <message>
        <source>Please enter a job name.</source>
        <translation>ジョブ名を入力してください。</translation>
    </message>
    <message>
        <source>Please choose a destination.</source>
        <translation>保存先を選んでください。</translation>
    </message>
    <message>
        <source>Please choose a library.</source>
        <translation>ライブラリを選んでください。</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it isn&apos;t a batch file.</source>
        <translation>バッチ「%1」を使用できません: バッチのファイルではありません。</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>バッチ「%1」を使用できません: このプログラムの新しいバージョンで書き込まれています。</translation>
    </message>
    <message>
        <source>This batch moves photos that are in a catalog: %1. The catalog will no longer find them. Do you want to move them?</source>
        <translation>このバッチは、カタログ%1にある写真を移動します。カタログでは見つからなくなります。移動しますか?</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1.</source>
        <translation>同じ名前の古いファイルがあるため、別の名前で保存した写真: %1件。</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1. To replace those files, turn on &quot;Replace existing files&quot;.</source>
        <translation>同じ名前の古いファイルがあるため、別の名前で保存した写真: %1件。古いファイルを置き換えるには、「既存のファイルを置き換え」をオンにしてください。</translation>
    </message>
    <message>
        <source>Complete: %1 of %2. Some files of these photos could not be created:</source>
        <translation>完了: %2件中%1件。次の写真は、一部のファイルを作成できませんでした:</translation>
    </message>
    <message>
        <source>Batch %1 cancelled. Complete: %2.</source>
        <translation>バッチ「%1」をキャンセルしました。完了: %2件。</translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items.</source>
        <translation>
            <numerusform>バッチ「%1」完了: %n項目。</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items in %2.  %3 seconds per image.</source>
        <translation>
            <numerusform>バッチ「%1」完了: %n項目、%2。1画像あたり%3秒。</numerusform>
        </translation>
    </message>
    <message>
        <source>Already there, and not copied again: %1.</source>
        <translation>すでに存在するため、コピーしなかったファイル: %1件。</translation>
    </message>
    <message>
        <source>Folder: %1</source>
        <translation>フォルダー: %1</translation>
    </message>
    <message>
        <source>h:mm:ss &apos;hours&apos;</source>
        <translation>h時間mm分ss秒</translation>
    </message>
    <message>
        <source>m:ss &apos;minutes&apos;</source>
        <translation>m分ss秒</translation>
    </message>
    <message>
        <source>s.zzz &apos;seconds&apos;</source>
        <translation>s.zzz秒</translation>
    </message>
</context>
<context>
    <name>BlackAndWhite</name>
    <message>
        <source>Black and White</source>
        <translation>白黒</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>オフ</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>ニュートラル</translation>
    </message>
    <message>
        <source>Yellow Filter</source>
        <translation>イエローフィルター</translation>
    </message>
    <message>
        <source>Red Filter</source>
        <translation>レッドフィルター</translation>
    </message>
    <message>
        <source>Green Filter</source>
        <translation>グリーンフィルター</translation>
    </message>
    <message>
        <source>Blue Filter</source>
        <translation>ブルーフィルター</translation>
    </message>
    <message>
        <source>Negative</source>
        <translation>ネガ</translation>
    </message>
</context>
<context>
    <name>BookmarkCommand</name>
    <message>
        <source>New Favorite &apos;%1&apos;</source>
        <translation>新規ブックマーク「%1」</translation>
    </message>
    <message>
        <source>Remove Favorite &apos;%1&apos;</source>
        <translation>ブックマーク「%1」を削除</translation>
    </message>
</context>
<context>
    <name>BrowseItem</name>
    <message>
        <source>Unrated</source>
        <translation>評価なし</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>不採用</translation>
    </message>
    <message>
        <source>Zero Stars</source>
        <translation>星0</translation>
    </message>
    <message>
        <source>%1 Star</source>
        <translation>星%1</translation>
    </message>
    <message>
        <source>%1 Stars</source>
        <translation>星%1</translation>
    </message>
    <message>
        <source>None</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>採用フラグを付ける</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>不採用フラグを付ける</translation>
    </message>
    <message>
        <source>No Flag</source>
        <translation>フラグなし</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>ラベル: %1</translation>
    </message>
    <message>
        <source>Date: </source>
        <translation>日付: </translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>キーワード:</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>不明</translation>
    </message>
    <message>
        <source>%1 %2 %3</source>
        <comment>month, day, year</comment>
        <translation>%3年%1%2日</translation>
    </message>
    <message>
        <source>%1 %2</source>
        <comment>month, year</comment>
        <translation>%2年%1</translation>
    </message>
</context>
<context>
    <name>BrowseMetaWidget</name>
    <message>
        <source>Metadata Browser</source>
        <translation>メタデータブラウザー</translation>
    </message>
    <message>
        <source>Link to Catalogs</source>
        <translation>カタログと連動</translation>
    </message>
    <message>
        <source>Refine</source>
        <translation>絞り込み</translation>
    </message>
    <message>
        <source>Limit Counts to Selected Catalog Folders</source>
        <translation>選択したカタログフォルダー内だけを数える</translation>
    </message>
    <message>
        <source>Lock the Current Categories as a Filter</source>
        <translation>現在のカテゴリーをフィルターとして固定</translation>
    </message>
    <message>
        <source> AND %1</source>
        <translation> かつ %1</translation>
    </message>
    <message>
        <source>Remove %1</source>
        <translation>%1を削除</translation>
    </message>
</context>
<context>
    <name>BrushContextView</name>
    <message>
        <source>Color</source>
        <translation>カラー</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>サイズ</translation>
    </message>
    <message>
        <source>Intensity</source>
        <translation>強度</translation>
    </message>
    <message>
        <source>Show Strokes</source>
        <translation>ストロークを表示</translation>
    </message>
    <message>
        <source>Normal Brush</source>
        <translation>通常ブラシ</translation>
    </message>
    <message>
        <source>Eraser Brush</source>
        <translation>消しゴムブラシ</translation>
    </message>
    <message>
        <source>Display color for brush strokes.</source>
        <translation>ブラシストロークの表示色。</translation>
    </message>
</context>
<context>
    <name>BulkSettingsChangedCmd</name>
    <message>
        <source>One of the catalogs can&apos;t be written to. Its photos are unchanged.</source>
        <translation>カタログの1つに書き込めません。そのカタログの写真は元のままです。</translation>
    </message>
</context>
<context>
    <name>CBrushRegionItem</name>
    <message>
        <source>Erase</source>
        <translation>消去</translation>
    </message>
    <message>
        <source>Paint</source>
        <translation>ペイント</translation>
    </message>
</context>
<context>
    <name>CDateTimePropertyCell</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be read as a date. Please enter it like this: %2</source>
        <translation>「%1」は日付として読み取れません。次のように入力してください: %2</translation>
    </message>
    <message>
        <source>Date and Time are not set</source>
        <translation>日付と時刻が設定されていません</translation>
    </message>
</context>
<context>
    <name>CEHandler</name>
    <message>
        <source>Disk full:</source>
        <translation>ディスクがいっぱいです:</translation>
    </message>
    <message>
        <source>Please free some disk space and click &quot;OK&quot;</source>
        <translation>ディスクの空き容量を増やして「OK」をクリックしてください</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>ディスクがいっぱいです</translation>
    </message>
</context>
<context>
    <name>CExifDialog</name>
    <message>
        <source>Metadata</source>
        <translation>メタデータ</translation>
    </message>
</context>
<context>
    <name>CExifWidget</name>
    <message>
        <source>Metadata Updated</source>
        <translation>メタデータを更新</translation>
    </message>
</context>
<context>
    <name>CFileOpener</name>
    <message>
        <source>%1: The file doesn&apos;t exist.</source>
        <translation>%1: ファイルがありません。</translation>
    </message>
    <message>
        <source>%1: Glintmark can&apos;t read this type of photo.</source>
        <translation>%1: Glintmarkで読み取れる種類の写真ではありません。</translation>
    </message>
    <message>
        <source>%1: The file can&apos;t be read.</source>
        <translation>%1: ファイルを読み取れません。</translation>
    </message>
    <message>
        <source>%1: A folder can&apos;t be opened together with other files.</source>
        <translation>%1: フォルダーは一度に1つだけ開けます。</translation>
    </message>
</context>
<context>
    <name>CFloatingTool</name>
    <message>
        <source>Revert to default position</source>
        <translation>デフォルトの位置に戻す</translation>
    </message>
</context>
<context>
    <name>CHudTitleBar</name>
    <message>
        <source>Close</source>
        <translation>閉じる</translation>
    </message>
</context>
<context>
    <name>CImageCountWidget</name>
    <message>
        <source>%1 image(s)</source>
        <translation>画像%1枚</translation>
    </message>
    <message>
        <source>, %1 can&apos;t be read</source>
        <translation>、%1枚は読み取れません</translation>
    </message>
</context>
<context>
    <name>CIptcDataManagerWidget</name>
    <message>
        <source>Metadata Set Manager</source>
        <translation>メタデータセットマネージャー</translation>
    </message>
    <message>
        <source>Add a new Set</source>
        <translation>新規セットを追加</translation>
    </message>
    <message>
        <source>Remove selected items</source>
        <translation>選択した項目を削除</translation>
    </message>
</context>
<context>
    <name>CIptcDataModel</name>
    <message>
        <source>Metadata</source>
        <translation>メタデータ</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetController</name>
    <message>
        <source>Default</source>
        <translation>デフォルト</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>簡易</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetModel</name>
    <message>
        <source>Metadata Sets</source>
        <translation>メタデータセット</translation>
    </message>
    <message>
        <source>add Iptc Data sets</source>
        <translation>IPTCデータセットを追加</translation>
    </message>
    <message>
        <source>add Iptc Data set</source>
        <translation>IPTCデータセットを追加</translation>
    </message>
    <message>
        <source>add IptcData to set</source>
        <translation>IPTCデータをセットに追加</translation>
    </message>
    <message>
        <source>move IptcData sets</source>
        <translation>IPTCデータセットを移動</translation>
    </message>
    <message>
        <source>move IptcData set</source>
        <translation>IPTCデータセットを移動</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>セット名を変更</translation>
    </message>
    <message>
        <source>remove Iptc Data sets</source>
        <translation>IPTCデータセットを削除</translation>
    </message>
</context>
<context>
    <name>CKeywordAddCmd</name>
    <message>
        <source>add keywords</source>
        <translation>キーワードを追加</translation>
    </message>
    <message>
        <source>add keyword</source>
        <translation>キーワードを追加</translation>
    </message>
</context>
<context>
    <name>CKeywordManager</name>
    <message>
        <source>Remove Keywords</source>
        <translation>キーワードを削除</translation>
    </message>
    <message>
        <source>Add Keywords</source>
        <translation>キーワードを追加</translation>
    </message>
</context>
<context>
    <name>CKeywordManagerWidget</name>
    <message>
        <source>Keyword Manager</source>
        <translation>キーワードマネージャー</translation>
    </message>
    <message>
        <source>Add Keyword</source>
        <translation>キーワードを追加</translation>
    </message>
    <message>
        <source>Add Child Keyword</source>
        <translation>子キーワードを追加</translation>
    </message>
    <message>
        <source>Delete Keyword</source>
        <translation>キーワードを削除</translation>
    </message>
    <message>
        <source>Add Set</source>
        <translation>セットを追加</translation>
    </message>
    <message>
        <source>Remove Set</source>
        <translation>セットを削除</translation>
    </message>
    <message>
        <source>Export...</source>
        <translation>書き出し...</translation>
    </message>
    <message>
        <source>Save Glintmark 2 Keywords</source>
        <translation>Glintmark 2 キーワードを保存</translation>
    </message>
    <message>
        <source>The keywords could not be exported: %1</source>
        <translation>キーワードを書き出せませんでした: %1</translation>
    </message>
    <message>
        <source>This is your own list, for keywords with a shortcut and for keyword sets. The keywords of your photos don&apos;t depend on it.</source>
        <translation>これは、ショートカット付きのキーワードとキーワードセットのための自分用のリストです。写真のキーワードには影響しません。</translation>
    </message>
</context>
<context>
    <name>CKeywordModel</name>
    <message>
        <source>New Keyword</source>
        <translation>新規キーワード</translation>
    </message>
    <message>
        <source>The keyword &quot;%1&quot; already exists.</source>
        <translation>キーワード「%1」はすでにあります。</translation>
    </message>
    <message>
        <source>rename keyword</source>
        <translation>キーワード名を変更</translation>
    </message>
    <message>
        <source>keyword private state</source>
        <translation>キーワードの非公開設定</translation>
    </message>
    <message>
        <source>keyword shortcut</source>
        <translation>キーワードのショートカット</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>キーワード</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>ショートカット</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>非公開</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>セット</translation>
    </message>
</context>
<context>
    <name>CKeywordMoveCmd</name>
    <message>
        <source>move keywords</source>
        <translation>キーワードを移動</translation>
    </message>
    <message>
        <source>move keyword</source>
        <translation>キーワードを移動</translation>
    </message>
</context>
<context>
    <name>CKeywordRemoveCmd</name>
    <message>
        <source>remove keywords</source>
        <translation>キーワードを削除</translation>
    </message>
    <message>
        <source>remove keyword</source>
        <translation>キーワードを削除</translation>
    </message>
</context>
<context>
    <name>CKeywordSetModel</name>
    <message>
        <source>add keyword sets</source>
        <translation>キーワードセットを追加</translation>
    </message>
    <message>
        <source>add keyword set</source>
        <translation>キーワードセットを追加</translation>
    </message>
    <message>
        <source>add keywords to set</source>
        <translation>キーワードをセットに追加</translation>
    </message>
    <message>
        <source>add keyword to set</source>
        <translation>キーワードをセットに追加</translation>
    </message>
    <message>
        <source>move keyword sets</source>
        <translation>キーワードセットを移動</translation>
    </message>
    <message>
        <source>move keyword set</source>
        <translation>キーワードセットを移動</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>セット名を変更</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>ショートカットを設定</translation>
    </message>
    <message>
        <source>remove keyword sets</source>
        <translation>キーワードセットを削除</translation>
    </message>
    <message>
        <source>Sets/Keywords</source>
        <translation>セット/キーワード</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>ショートカット</translation>
    </message>
</context>
<context>
    <name>CKeywordSetsWidget</name>
    <message>
        <source>Manage...</source>
        <translation>管理...</translation>
    </message>
    <message>
        <source>For keywords that you often need: a click on one gives it to the selected photos. To make a set of them, click Manage...</source>
        <translation>よく使うキーワードのためのセットです。クリックすると、選択した写真に付きます。セットを作るには「管理...」をクリックしてください。</translation>
    </message>
</context>
<context>
    <name>CKeywordsController</name>
    <message>
        <source>there are no keywords in it</source>
        <translation>キーワードが含まれていません</translation>
    </message>
    <message>
        <source>nested too deeply</source>
        <translation>階層が深すぎます</translation>
    </message>
</context>
<context>
    <name>CLManager</name>
    <message>
        <source>No OpenCL platforms available</source>
        <translation>利用できるOpenCLプラットフォームがありません</translation>
    </message>
    <message>
        <source>Could not locate any OpenCL devices</source>
        <translation>OpenCLデバイスが見つかりません</translation>
    </message>
</context>
<context>
    <name>CLSettingsWidget</name>
    <message>
        <source>Use OpenCL</source>
        <translation>OpenCLを使用</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>ハードウェアアクセラレーション</translation>
    </message>
    <message>
        <source>Use OpenCL to access graphics card computing resources (GPU).  Often this boosts the application&apos;s processing speed.  If you have a compatible graphics card installed, it is displayed below.&lt;br&gt;&lt;br&gt;&lt;b&gt;Important:&lt;/b&gt; You must install the latest driver for your graphics card from the manufacturer&apos;s website to use OpenCL.</source>
        <translation>OpenCLを使用して、グラフィックカード(GPU)の計算能力を利用します。多くの場合、処理速度が向上します。互換性のあるグラフィックカードが装着されている場合は、下に表示されます。&lt;br&gt;&lt;br&gt;&lt;b&gt;重要:&lt;/b&gt; OpenCLを使用するには、グラフィックカードの最新ドライバーをメーカーのWebサイトから入手してインストールする必要があります。</translation>
    </message>
    <message>
        <source>OpenCL is disabled because no supported GPUs were detected.  Verify that the proper drivers are installed.</source>
        <translation>対応するGPUが検出されなかったため、OpenCLは無効です。適切なドライバーがインストールされているか確認してください。</translation>
    </message>
    <message>
        <source>Platform</source>
        <translation>プラットフォーム</translation>
    </message>
    <message>
        <source>Graphics Cards</source>
        <translation>グラフィックカード</translation>
    </message>
    <message>
        <source>Minimum - for fast CPUs with low-end GPUs</source>
        <translation>最小 - 高速なCPUと低性能のGPU向け</translation>
    </message>
    <message>
        <source>Low - for systems with lower processing capabilities</source>
        <translation>低 - 処理能力の低いシステム向け</translation>
    </message>
    <message>
        <source>Standard - for average systems</source>
        <translation>標準 - 平均的なシステム向け</translation>
    </message>
    <message>
        <source>High - for high-performance systems</source>
        <translation>高 - 高性能なシステム向け</translation>
    </message>
    <message>
        <source>OpenCL Utilization:</source>
        <translation>OpenCL使用率:</translation>
    </message>
    <message>
        <source>Speed test</source>
        <translation>速度テスト</translation>
    </message>
    <message>
        <source>You can find the best OpenCL Utilization setting for your system by running a speed test. To run the test, choose the setting you want, restart the application, and select a batch of 20-30 typical RAW images. In the Standard View, run one of the output options and make note of the processing time that displays above the Glintmark 2 toolbar when the processing is complete. Run the test with different OpenCL Utilization settings, including turning OpenCL off, and compare the results for the fastest time.</source>
        <translation>速度テストを行うと、お使いのシステムに最適なOpenCL使用率の設定がわかります。テストするには、設定を選んでアプリケーションを再起動し、典型的なRAW画像を20～30枚選択します。標準表示で出力オプションのいずれかを実行し、処理が完了したときにGlintmark 2 ツールバーの上に表示される処理時間を書き留めます。OpenCLをオフにした場合も含め、OpenCL使用率の設定を変えてテストし、最も速い結果を比較してください。</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>変更を適用するには、アプリケーションを再起動してください。</translation>
    </message>
    <message>
        <source>OpenCL is unavailable because no compatible graphics cards were detected.</source>
        <translation>互換性のあるグラフィックカードが検出されなかったため、OpenCLは使用できません。</translation>
    </message>
</context>
<context>
    <name>CLabelControlPropertyCell</name>
    <message>
        <source>Label: </source>
        <translation>ラベル: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>レッド</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>イエロー</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>ブルー</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>パープル</translation>
    </message>
</context>
<context>
    <name>CMetadataWidget</name>
    <message>
        <source>Metadata Set</source>
        <translation>メタデータセット</translation>
    </message>
    <message>
        <source>Manage...</source>
        <translation>管理...</translation>
    </message>
    <message>
        <source>These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose &quot;Copy Selective Image Settings&quot;, check only these fields in &quot;Main Layer: Advanced&quot; &gt; &quot;IPTC&quot;, then paste.</source>
        <translation>これらの項目は%1のみ、キーワードは選択したすべての写真が対象です。項目をほかの写真にもコピーするには、「画像設定を選択してコピー」を選び、「メインレイヤー: 詳細」&gt;「IPTC」でその項目だけにチェックを入れてからペーストしてください。</translation>
    </message>
</context>
<context>
    <name>CPositionGrid</name>
    <message>
        <source>Position Grid</source>
        <translation>位置グリッド</translation>
    </message>
    <message>
        <source>The Position Grid widget lets you choose one of nine positions.</source>
        <translation>位置グリッドでは、9つの位置から1つを選べます。</translation>
    </message>
    <message>
        <source>Top left</source>
        <translation>左上</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>上</translation>
    </message>
    <message>
        <source>Top right</source>
        <translation>右上</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>左</translation>
    </message>
    <message>
        <source>Center</source>
        <translation>中央</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>右</translation>
    </message>
    <message>
        <source>Bottom left</source>
        <translation>左下</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>下</translation>
    </message>
    <message>
        <source>Bottom right</source>
        <translation>右下</translation>
    </message>
</context>
<context>
    <name>CPresetRemoveCmd</name>
    <message>
        <source>remove preset</source>
        <translation>プリセットを削除</translation>
    </message>
    <message>
        <source>remove presets</source>
        <translation>プリセットを削除</translation>
    </message>
</context>
<context>
    <name>CPresetsController</name>
    <message>
        <source>Please type a name.</source>
        <translation>名前を入力してください。</translation>
    </message>
    <message>
        <source>A name can&apos;t begin with a dot or contain any of these characters: %1</source>
        <translation>名前の先頭にドットは使えません。また、次の文字も使えません: %1</translation>
    </message>
    <message>
        <source>This name is too long.</source>
        <translation>名前が長すぎます。</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>「%1」はすでにあります。</translation>
    </message>
    <message>
        <source>Untitled Folder</source>
        <translation>名称未設定フォルダー</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>名称未設定</translation>
    </message>
</context>
<context>
    <name>CPresetsDataModel</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be renamed.</source>
        <translation>「%1」の名前は変更できません。</translation>
    </message>
    <message>
        <source>Show</source>
        <translation>表示</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>名前</translation>
    </message>
    <message>
        <source>Show in My Favorites presets Menu</source>
        <translation>お気に入りプリセットメニューに表示</translation>
    </message>
    <message>
        <source>To make a preset, edit a photo. Then click + in the Presets panel.</source>
        <translation>プリセットを作成するには、写真を編集します。次に、「プリセット」パネルの + をクリックします。</translation>
    </message>
</context>
<context>
    <name>CPresetsMoveCmd</name>
    <message>
        <source>move preset</source>
        <translation>プリセットを移動</translation>
    </message>
    <message>
        <source>move presets</source>
        <translation>プリセットを移動</translation>
    </message>
</context>
<context>
    <name>CPresetsWidget</name>
    <message>
        <source>My Favorites</source>
        <translation>お気に入り</translation>
    </message>
    <message>
        <source>Add Preset</source>
        <translation>プリセットを追加</translation>
    </message>
    <message>
        <source>Add Folder</source>
        <translation>フォルダーを追加</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>削除</translation>
    </message>
    <message>
        <source>View preset settings</source>
        <translation>プリセットの設定を表示</translation>
    </message>
    <message>
        <source>Allows you to delete and organize presets by creating folders.</source>
        <translation>プリセットを削除したり、フォルダーを作って整理したりできます。</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>完了</translation>
    </message>
    <message>
        <source>Manage</source>
        <translation>管理</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>名称未設定</translation>
    </message>
    <message>
        <source>The preset could not be saved.</source>
        <translation>プリセットを保存できませんでした。</translation>
    </message>
</context>
<context>
    <name>CRGBStatusWidget</name>
    <message>
        <source>Color under the pointer. Click to choose how it is shown.</source>
        <translation>ポインターの下の色。クリックして表示方法を選択します。</translation>
    </message>
    <message>
        <source>Display Format</source>
        <translation>表示形式</translation>
    </message>
    <message>
        <source>8-bit</source>
        <translation>8ビット</translation>
    </message>
    <message>
        <source>16-bit</source>
        <translation>16ビット</translation>
    </message>
    <message>
        <source>Percent</source>
        <translation>パーセント</translation>
    </message>
    <message>
        <source>Sample Size</source>
        <translation>サンプルサイズ</translation>
    </message>
    <message>
        <source>1 x 1</source>
        <translation>1 x 1</translation>
    </message>
    <message>
        <source>3 x 3</source>
        <translation>3 x 3</translation>
    </message>
    <message>
        <source>5 x 5</source>
        <translation>5 x 5</translation>
    </message>
    <message>
        <source>Gamma</source>
        <translation>ガンマ</translation>
    </message>
    <message>
        <source>Linear (1.0)</source>
        <translation>リニア (1.0)</translation>
    </message>
    <message>
        <source>sRGB (~2.2)</source>
        <translation>sRGB (~2.2)</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>ソース</translation>
    </message>
    <message>
        <source>Camera Space</source>
        <translation>カメラ色空間</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>作業用色空間</translation>
    </message>
    <message>
        <source>X ----  Y ----</source>
        <translation>X ----  Y ----</translation>
    </message>
</context>
<context>
    <name>CRatingPropertyCell</name>
    <message>
        <source>Rate %1 star(s)</source>
        <translation>星%1を付ける</translation>
    </message>
</context>
<context>
    <name>CRegionDataModel</name>
    <message>
        <source>Name</source>
        <translation>名前</translation>
    </message>
</context>
<context>
    <name>CRegionManager</name>
    <message>
        <source>Main Layer</source>
        <translation>メインレイヤー</translation>
    </message>
    <message>
        <source>Move layer</source>
        <translation>レイヤーを移動</translation>
    </message>
    <message>
        <source>Move region</source>
        <translation>領域を移動</translation>
    </message>
    <message>
        <source>Too Many Layers</source>
        <translation>レイヤーが多すぎます</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of layers allowed.</source>
        <translation>レイヤー数の上限に達しました。</translation>
    </message>
    <message>
        <source>New Layer: %1</source>
        <translation>新規レイヤー: %1</translation>
    </message>
    <message>
        <source>Layer added: %1</source>
        <translation>レイヤーを追加: %1</translation>
    </message>
    <message>
        <source> Copy</source>
        <translation> コピー</translation>
    </message>
    <message>
        <source>Duplicate %1</source>
        <translation>%1を複製</translation>
    </message>
    <message>
        <source>Delete Layer: %1</source>
        <translation>レイヤーを削除: %1</translation>
    </message>
    <message>
        <source>Delete Region: %1</source>
        <translation>領域を削除: %1</translation>
    </message>
    <message>
        <source>Invert Layer: %1</source>
        <translation>レイヤーを反転: %1</translation>
    </message>
    <message>
        <source>Change Layer Name: %1</source>
        <translation>レイヤー名を変更: %1</translation>
    </message>
    <message>
        <source>Enable Layer: %1</source>
        <translation>レイヤーを有効化: %1</translation>
    </message>
    <message>
        <source>Disable Layer: %1</source>
        <translation>レイヤーを無効化: %1</translation>
    </message>
    <message>
        <source>Change Region Name: %1</source>
        <translation>領域名を変更: %1</translation>
    </message>
    <message>
        <source>Enable Region: %1</source>
        <translation>領域を有効化: %1</translation>
    </message>
    <message>
        <source>Disable Region: %1</source>
        <translation>領域を無効化: %1</translation>
    </message>
    <message>
        <source>Select Layer: %1</source>
        <translation>レイヤーを選択: %1</translation>
    </message>
</context>
<context>
    <name>CRegionManagerView</name>
    <message>
        <source>Layers</source>
        <translation>レイヤー</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>まず、調整レイヤーまたは修復/クローンレイヤーを追加してください。</translation>
    </message>
    <message>
        <source>Add Layer</source>
        <translation>レイヤーを追加</translation>
    </message>
    <message>
        <source>Adjust</source>
        <translation>調整</translation>
    </message>
    <message>
        <source>Add Heal/Clone Layer</source>
        <translation>修復/クローンレイヤーを追加</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>修復/クローン</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>複製</translation>
    </message>
    <message>
        <source>Invert Layer</source>
        <translation>レイヤーを反転</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>削除</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>パン</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>円形</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>多角形</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>曲線</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>ブラシ</translation>
    </message>
    <message>
        <source>To adjust the photo, choose another layer.</source>
        <translation>写真を調整するには、別のレイヤーを選択してください。</translation>
    </message>
</context>
<context>
    <name>CSelectiveColorWidget</name>
    <message>
        <source>Choose the color to change</source>
        <translation>変更する色を選択</translation>
    </message>
    <message>
        <source>Pick the color to change from the photo</source>
        <translation>変更する色を写真から取得</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>色相</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>彩度</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>輝度</translation>
    </message>
    <message>
        <source>Range</source>
        <translation>範囲</translation>
    </message>
    <message>
        <source>Distance</source>
        <translation>距離</translation>
    </message>
    <message>
        <source>Sat. Falloff</source>
        <translation>彩度の減衰</translation>
    </message>
    <message>
        <source>Val. Falloff</source>
        <translation>明度の減衰</translation>
    </message>
    <message>
        <source>Show Mask</source>
        <translation>マスクを表示</translation>
    </message>
    <message>
        <source>Reds</source>
        <translation>レッド系</translation>
    </message>
    <message>
        <source>Yellows</source>
        <translation>イエロー系</translation>
    </message>
    <message>
        <source>Greens</source>
        <translation>グリーン系</translation>
    </message>
    <message>
        <source>Cyans</source>
        <translation>シアン系</translation>
    </message>
    <message>
        <source>Blues</source>
        <translation>ブルー系</translation>
    </message>
    <message>
        <source>Magentas</source>
        <translation>マゼンタ系</translation>
    </message>
    <message>
        <source>Custom Color %1</source>
        <translation>カスタムカラー%1</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryModel</name>
    <message>
        <source>Initial Settings</source>
        <translation>初期設定</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryWidget</name>
    <message>
        <source>History</source>
        <translation>履歴</translation>
    </message>
    <message>
        <source>Revert History</source>
        <translation>履歴を戻す</translation>
    </message>
</context>
<context>
    <name>CSettingsLayersWidget</name>
    <message>
        <source>Adjustment Layers</source>
        <translation>調整レイヤー</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeController</name>
    <message>
        <source>Channel Curves</source>
        <translation>チャンネルカーブ</translation>
    </message>
    <message>
        <source>Curve adjustment for RGB, Red, Green, and Blue</source>
        <translation>RGB、レッド、グリーン、ブルーのカーブ調整</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>カーブのポイント</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>修復/クローン</translation>
    </message>
    <message>
        <source>All</source>
        <translation>すべて</translation>
    </message>
    <message>
        <source>Current</source>
        <translation>現在</translation>
    </message>
    <message>
        <source>None</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>On</source>
        <translation>オン</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>オフ</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeDialog</name>
    <message>
        <source>All</source>
        <translation>すべて</translation>
    </message>
    <message>
        <source>None</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>リセット</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>プリセットを保存</translation>
    </message>
    <message>
        <source>Select Settings</source>
        <translation>設定を選択</translation>
    </message>
    <message>
        <source>Name:</source>
        <translation>名前:</translation>
    </message>
    <message>
        <source>Main Layer: Basic</source>
        <translation>メインレイヤー: 基本</translation>
    </message>
    <message>
        <source>Main Layer: Advanced</source>
        <translation>メインレイヤー: 詳細</translation>
    </message>
    <message>
        <source>Select all Settings</source>
        <translation>すべての設定を選択</translation>
    </message>
    <message>
        <source>Select no Settings</source>
        <translation>設定の選択をすべて解除</translation>
    </message>
    <message>
        <source>View Preset</source>
        <translation>プリセットを表示</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>コピーセット</translation>
    </message>
    <message>
        <source>A name can&apos;t be empty, begin with a dot, or contain any of these characters: %1</source>
        <translation>名前は空にできず、先頭にドットは使えません。また、次の文字も使えません: %1</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeModel</name>
    <message>
        <source>Value</source>
        <translation>値</translation>
    </message>
    <message>
        <source>Setting</source>
        <translation>設定</translation>
    </message>
</context>
<context>
    <name>CShapeRegionItem</name>
    <message>
        <source>Move Point</source>
        <translation>ポイントを移動</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>ポイントを追加</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>クローン元を移動</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>領域を移動</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>ぼかしのサイズを変更</translation>
    </message>
    <message>
        <source>Delete Point</source>
        <translation>ポイントを削除</translation>
    </message>
</context>
<context>
    <name>CShortcutWidget</name>
    <message>
        <source>Accept</source>
        <translation>確定</translation>
    </message>
    <message>
        <source>No shortcut</source>
        <translation>ショートカットなし</translation>
    </message>
</context>
<context>
    <name>CSimpleSearchWidget</name>
    <message>
        <source>Search</source>
        <translation>検索</translation>
    </message>
    <message>
        <source>Finds photos in all catalogs by name, keyword, place or camera</source>
        <translation>すべてのカタログの写真を名前、キーワード、場所、カメラで検索します</translation>
    </message>
    <message>
        <source>End the search</source>
        <translation>検索を終了</translation>
    </message>
</context>
<context>
    <name>CSlideshowController</name>
    <message>
        <source>Glintmark 2 Slideshow</source>
        <translation>Glintmark 2 スライドショー</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettings</name>
    <message>
        <source>Slideshow</source>
        <translation>スライドショー</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettingsView</name>
    <message>
        <source>Playback</source>
        <translation>再生</translation>
    </message>
    <message>
        <source>Layout</source>
        <translation>レイアウト</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>タイトル</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>Color Well. Select an adjustment color.</source>
        <translation>カラーウェル。調整する色を選択します。</translation>
    </message>
    <message>
        <source>The Color Well lets you choose an adjustment color.</source>
        <translation>カラーウェルでは、調整する色を選べます。</translation>
    </message>
    <message>
        <source>Font</source>
        <translation>フォント</translation>
    </message>
    <message>
        <source>Auto Advance</source>
        <translation>自動送り</translation>
    </message>
    <message>
        <source>Duration</source>
        <translation>表示時間</translation>
    </message>
    <message>
        <source>Frame</source>
        <translation>枠</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>幅</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>高さ</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>背景</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>左</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>右</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>上</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>下</translation>
    </message>
    <message>
        <source>Show Guides</source>
        <translation>ガイドを表示</translation>
    </message>
    <message>
        <source>Inset</source>
        <translation>写真の中に表示</translation>
    </message>
    <message>
        <source>Position</source>
        <translation>位置</translation>
    </message>
    <message>
        <source>Add metadata fields</source>
        <translation>メタデータ項目を追加</translation>
    </message>
    <message>
        <source>Remove the selected fields</source>
        <translation>選択した項目を削除</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>全画面表示</translation>
    </message>
    <message>
        <source>Play</source>
        <translation>再生</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>停止</translation>
    </message>
</context>
<context>
    <name>CTagControlPropertyCell</name>
    <message>
        <source>Clear Flag</source>
        <translation>フラグをクリア</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>採用フラグを付ける</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>不採用フラグを付ける</translation>
    </message>
</context>
<context>
    <name>CWarningDialog</name>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
</context>
<context>
    <name>CachePreferencesWidget</name>
    <message>
        <source>Import &amp;&amp; Cache Settings</source>
        <translation>読み込みとキャッシュの設定</translation>
    </message>
    <message>
        <source>Create Previews during Importing and File System Browsing</source>
        <translation>読み込み時とファイルシステムの閲覧時にプレビューを作成</translation>
    </message>
    <message>
        <source>&lt;b&gt;Notice:&lt;/b&gt; Some RAW files from Panasonic cameras and some TIFF files may not contain an embedded thumbnail or preview. If you disable Previews, &lt;u&gt;no thumbnails&lt;/u&gt; will display for these images.</source>
        <translation>&lt;b&gt;注意:&lt;/b&gt; Panasonicカメラの一部のRAWファイルと一部のTIFFファイルには、サムネイルやプレビューが埋め込まれていないことがあります。プレビューを無効にすると、これらの画像の&lt;u&gt;サムネイルは表示されません&lt;/u&gt;。</translation>
    </message>
    <message>
        <source>Uncheck to turn off the automatic generation of thumbnails and previews when you import and scan files. 
Note: When this setting is unchecked, you might not be able to view off-line files.</source>
        <translation>ファイルの読み込み時とスキャン時にサムネイルとプレビューを自動生成しない場合は、オフにします。
注: この設定がオフの場合、オフラインのファイルを表示できないことがあります。</translation>
    </message>
    <message>
        <source>Check Cache Size every</source>
        <translation>キャッシュサイズを確認する間隔</translation>
    </message>
    <message>
        <source>sessions</source>
        <translation>回の起動</translation>
    </message>
    <message>
        <source>How often do you want Glintmark 2 to check and reset the cache size?</source>
        <translation>Glintmark 2がキャッシュサイズを確認してリセットする頻度を指定します。</translation>
    </message>
    <message>
        <source>Days</source>
        <translation>日</translation>
    </message>
    <message>
        <source>Weeks</source>
        <translation>週</translation>
    </message>
    <message>
        <source>Months</source>
        <translation>か月</translation>
    </message>
    <message>
        <source>Remove cached items not viewed in the last</source>
        <translation>次の期間表示していないキャッシュ項目を削除</translation>
    </message>
    <message>
        <source>When checking the cache size, always remove items older than this.  (Set to zero to disable.)</source>
        <translation>キャッシュサイズの確認時に、これより古い項目を必ず削除します(0にすると無効)。</translation>
    </message>
    <message>
        <source>Target Cache Size</source>
        <translation>キャッシュの目標サイズ</translation>
    </message>
    <message>
        <source>MB</source>
        <translation>MB</translation>
    </message>
    <message>
        <source>Keep the cache size below this amount. (Set to zero to empty the cache.)</source>
        <translation>キャッシュサイズをこの値以下に保ちます(0にするとキャッシュを空にします)。</translation>
    </message>
    <message>
        <source>Current cache size: %1 MB with %2 MB available</source>
        <translation>現在のキャッシュサイズ: %1 MB(空き容量%2 MB)</translation>
    </message>
</context>
<context>
    <name>CameraProfilingWidget</name>
    <message>
        <source>Enable Equalizer</source>
        <translation>イコライザーを有効化</translation>
    </message>
    <message>
        <source>RAW Exp.</source>
        <translation>RAW露出</translation>
    </message>
    <message>
        <source>Generated Profiles</source>
        <translation>生成したプロファイル</translation>
    </message>
    <message>
        <source>Disable Equalizer</source>
        <translation>イコライザーを無効化</translation>
    </message>
    <message>
        <source>RAW Exposure</source>
        <translation>RAW露出</translation>
    </message>
    <message>
        <source>Enable Input Profile</source>
        <translation>入力プロファイルを有効化</translation>
    </message>
    <message>
        <source>Disable Input Profile</source>
        <translation>入力プロファイルを無効化</translation>
    </message>
    <message>
        <source>Input Profile</source>
        <translation>入力プロファイル</translation>
    </message>
    <message>
        <source>Input Profile: %1</source>
        <translation>入力プロファイル: %1</translation>
    </message>
    <message>
        <source>Color Chart</source>
        <translation>カラーチャート</translation>
    </message>
    <message>
        <source>The color chart in the photo</source>
        <translation>写真に写っているカラーチャート</translation>
    </message>
    <message>
        <source>Create Profile</source>
        <translation>プロファイルを作成</translation>
    </message>
    <message>
        <source>Save Profile Image</source>
        <translation>プロファイル用画像を保存</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Camera Profiling</source>
        <translation>カメラプロファイル</translation>
    </message>
    <message>
        <source>Measuring...</source>
        <translation>測定中...</translation>
    </message>
    <message>
        <source>Saved to: %1</source>
        <translation>保存先: %1</translation>
    </message>
</context>
<context>
    <name>CaptionEditDialog</name>
    <message>
        <source>Caption</source>
        <translation>キャプション</translation>
    </message>
    <message>
        <source>Enter a caption</source>
        <translation>キャプションを入力</translation>
    </message>
</context>
<context>
    <name>CatalogCommand</name>
    <message>
        <source>%1 belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>%1はカタログに属しています。カタログパネルで移動してください。</translation>
    </message>
    <message>
        <source>%1 is also in the catalog &quot;%2&quot;, which would lose it. Rename or move the whole folder in &quot;File System&quot; instead: both catalogs follow.</source>
        <translation>%1はカタログ「%2」にもあり、移動するとそこから失われます。代わりに「ファイルシステム」でフォルダー全体の名前を変更するか、フォルダーごと移動してください。両方のカタログに反映されます。</translation>
    </message>
    <message>
        <source>Error Deleting files</source>
        <translation>ファイルの削除エラー</translation>
    </message>
    <message>
        <source>Error undoing the deletion of files</source>
        <translation>ファイルの削除の取り消しエラー</translation>
    </message>
    <message>
        <source>These stay, as a program uses them, their name is taken or can&apos;t be read, or the other disk can&apos;t take them:</source>
        <translation>プログラムが使用中か、同じ名前が既にあるか、名前を読めないか、移動先のディスクに置けないため、次のものは元の場所に残ります:</translation>
    </message>
</context>
<context>
    <name>CatalogPathRemapDialog</name>
    <message>
        <source>Set Movable Catalog Paths</source>
        <translation>移動可能なカタログパスを設定</translation>
    </message>
    <message>
        <source>Add</source>
        <translation>追加</translation>
    </message>
    <message>
        <source>Add descriptive text to identify the images stored here.</source>
        <translation>ここに保存されている画像がわかるように、説明を追加してください。</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>設定...</translation>
    </message>
    <message>
        <source>Browse</source>
        <translation>参照</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>クリア</translation>
    </message>
    <message>
        <source>Clear Local Path; use Catalog Path instead</source>
        <translation>ローカルパスをクリアし、カタログパスを使用</translation>
    </message>
    <message>
        <source>(No Note Set)</source>
        <translation>(メモなし)</translation>
    </message>
    <message>
        <source>Add Note</source>
        <translation>メモを追加</translation>
    </message>
    <message>
        <source>Edit Note</source>
        <translation>メモを編集</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>カタログ</translation>
    </message>
    <message>
        <source>Local</source>
        <translation>ローカル</translation>
    </message>
    <message>
        <source>Edit Description</source>
        <translation>説明を編集</translation>
    </message>
    <message>
        <source>Enter a description for this path.</source>
        <translation>このパスの説明を入力してください。</translation>
    </message>
    <message>
        <source>Select a local directory</source>
        <translation>ローカルフォルダーを選択</translation>
    </message>
    <message>
        <source>The catalog can&apos;t be changed.</source>
        <translation>カタログを変更できません。</translation>
    </message>
    <message>
        <source>This folder is inside the catalog and moves with it: %1</source>
        <translation>このフォルダーはカタログの中にあり、カタログと一緒に移動します: %1</translation>
    </message>
    <message>
        <source>The movable paths were saved in the catalog, but this computer&apos;s folders could not be saved.</source>
        <translation>移動可能なパスはカタログに保存されましたが、このコンピューターのフォルダーは保存できませんでした。</translation>
    </message>
    <message>
        <source>Missing: %1</source>
        <translation>見つかりません: %1</translation>
    </message>
    <message>
        <source>Another Folder...</source>
        <translation>別のフォルダー...</translation>
    </message>
    <message>
        <source>Where is &quot;%1&quot; now?</source>
        <translation>「%1」は現在どこにありますか?</translation>
    </message>
    <message>
        <source>&lt;center&gt;&lt;b&gt;No Movable Catalog Paths Set&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;A Movable Catalog Path tells the catalog where a folder is now: after it was renamed or moved, or on another computer.&lt;/p&gt;
&lt;p&gt;Click the &apos;Add&apos; button, and choose the missing folder.&lt;/p&gt;</source>
        <translation>&lt;center&gt;&lt;b&gt;移動可能なカタログパスは設定されていません&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;移動可能なカタログパスは、名前や場所を変更したフォルダーや、別のコンピューターのフォルダーが現在どこにあるかをカタログに伝えます。&lt;/p&gt;
&lt;p&gt;「追加」ボタンをクリックして、見つからないフォルダーを選んでください。&lt;/p&gt;</translation>
    </message>
</context>
<context>
    <name>CatalogsDWidget</name>
    <message>
        <source>Catalogs</source>
        <translation>カタログ</translation>
    </message>
</context>
<context>
    <name>CheckControl</name>
    <message>
        <source>%1: On</source>
        <translation>%1: オン</translation>
    </message>
    <message>
        <source>%1: Off</source>
        <translation>%1: オフ</translation>
    </message>
</context>
<context>
    <name>CheckForUpdate</name>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>このGlintmark 2には、アップデートを知らせるサーバーが設定されていません。</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>サーバーに接続しています。お待ちください...</translation>
    </message>
    <message>
        <source>Unable to connect to the server. Please try again later.</source>
        <translation>サーバーに接続できません。後でもう一度お試しください。</translation>
    </message>
    <message>
        <source>You have the latest version</source>
        <translation>最新バージョンです</translation>
    </message>
</context>
<context>
    <name>CheckForUpdatesDialog</name>
    <message>
        <source>Check for Updates</source>
        <translation>アップデートを確認</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>サーバーに接続しています。お待ちください...</translation>
    </message>
</context>
<context>
    <name>CircleCloneContextView</name>
    <message>
        <source>Clone</source>
        <translation>クローン</translation>
    </message>
    <message>
        <source>Heal</source>
        <translation>修復</translation>
    </message>
    <message>
        <source>Mode</source>
        <translation>モード</translation>
    </message>
    <message>
        <source>Change mode to %1 </source>
        <translation>モードを変更: %1 </translation>
    </message>
</context>
<context>
    <name>CircleContextView</name>
    <message>
        <source>Feather</source>
        <translation>ぼかし</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>サイズ</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>ぼかしのサイズを変更</translation>
    </message>
    <message>
        <source>Resize Circle</source>
        <translation>円のサイズを変更</translation>
    </message>
</context>
<context>
    <name>CircularRegionItem</name>
    <message>
        <source>Resize Circle</source>
        <translation>円のサイズを変更</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>ぼかしのサイズを変更</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>クローン元を移動</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>領域を移動</translation>
    </message>
</context>
<context>
    <name>Color</name>
    <message>
        <source>Color</source>
        <translation>カラー</translation>
    </message>
    <message>
        <source>Saturation of the duller colors</source>
        <translation>鮮やかさの低い色の彩度</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>自然な彩度</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>彩度</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>色相</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>レッド</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>ブルー</translation>
    </message>
    <message>
        <source>Work in HSL instead of HSV</source>
        <translation>HSVの代わりにHSLを使用</translation>
    </message>
    <message>
        <source>Keep Lightness</source>
        <translation>明るさを維持</translation>
    </message>
</context>
<context>
    <name>ColorManagement</name>
    <message>
        <source>Color Management</source>
        <translation>カラーマネジメント</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>ICCプロファイル</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>なし - リニア</translation>
    </message>
</context>
<context>
    <name>ColorPreferencesWidget</name>
    <message>
        <source>Monitor Profile</source>
        <translation>モニタープロファイル</translation>
    </message>
    <message>
        <source>System Default</source>
        <translation>システムのデフォルト</translation>
    </message>
    <message>
        <source>Use the system default monitor profile.</source>
        <translation>システムのデフォルトのモニタープロファイルを使用します。</translation>
    </message>
    <message>
        <source>Currently selected monitor profile</source>
        <translation>現在選択されているモニタープロファイル</translation>
    </message>
    <message>
        <source>File Handling</source>
        <translation>ファイルの扱い</translation>
    </message>
    <message>
        <source>Default JPEG Profile</source>
        <translation>デフォルトのJPEGプロファイル</translation>
    </message>
    <message>
        <source>This profile is applied if a JPEG file has no embedded profile.</source>
        <translation>JPEGファイルにプロファイルが埋め込まれていない場合、このプロファイルが適用されます。</translation>
    </message>
    <message>
        <source>Default TIFF Profile</source>
        <translation>デフォルトのTIFFプロファイル</translation>
    </message>
    <message>
        <source>This profile is applied if a TIFF file has no embedded profile.</source>
        <translation>TIFFファイルにプロファイルが埋め込まれていない場合、このプロファイルが適用されます。</translation>
    </message>
    <message>
        <source>Choose a default JPEG profile</source>
        <translation>デフォルトのJPEGプロファイルを選択</translation>
    </message>
    <message>
        <source>Choose a default TIFF profile</source>
        <translation>デフォルトのTIFFプロファイルを選択</translation>
    </message>
    <message>
        <source>A default profile is applied when a TIFF or JPEG image does not contain an embedded color profile. Generally, when a file does not include an embedded color profile, it was edited in a color space close to sRGB. Note that this is not the Working Space to be used for JPEG or TIFF images.</source>
        <translation>TIFF画像またはJPEG画像にカラープロファイルが埋め込まれていない場合、デフォルトのプロファイルが適用されます。カラープロファイルが埋め込まれていないファイルは、通常、sRGBに近い色空間で編集されています。これはJPEG画像やTIFF画像に使う作業用色空間ではありません。</translation>
    </message>
    <message>
        <source>Select a profile</source>
        <translation>プロファイルを選択</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>リセット</translation>
    </message>
    <message>
        <source>Choose a monitor profile</source>
        <translation>モニタープロファイルを選択</translation>
    </message>
    <message>
        <source>Monitor Profile (*.*)</source>
        <translation>モニタープロファイル (*.*)</translation>
    </message>
    <message>
        <source>Not a valid monitor profile.</source>
        <translation>有効なモニタープロファイルではありません。</translation>
    </message>
    <message>
        <source>Profile (*.*)</source>
        <translation>プロファイル (*.*)</translation>
    </message>
    <message>
        <source>Not a valid input profile.</source>
        <translation>有効な入力プロファイルではありません。</translation>
    </message>
</context>
<context>
    <name>ColorStatusWidget</name>
    <message>
        <source>Soft Proofing</source>
        <translation>ソフトプルーフ</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>複数画像表示を切り替え</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>位置とズームを固定</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>クリッピング警告を切り替え</translation>
    </message>
</context>
<context>
    <name>Commander</name>
    <message>
        <source>Paste Image Settings</source>
        <translation>画像設定をペースト</translation>
    </message>
</context>
<context>
    <name>ContactFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>列</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>行</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>間隔</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>キャプション</translation>
    </message>
    <message>
        <source>Text size</source>
        <translation>文字サイズ</translation>
    </message>
</context>
<context>
    <name>ContainerChangeCommand</name>
    <message>
        <source>Change Container</source>
        <translation>フォルダーを変更</translation>
    </message>
</context>
<context>
    <name>ContainerTree</name>
    <message>
        <source>Moves the files on the disk to &quot;%1&quot;.</source>
        <translation>ディスク上のファイルを「%1」に移動します。</translation>
    </message>
    <message>
        <source>Copies the files on the disk to &quot;%1&quot;.</source>
        <translation>ディスク上のファイルを「%1」にコピーします。</translation>
    </message>
    <message>
        <source>Moves the folder on the disk to &quot;%1&quot;.</source>
        <translation>ディスク上のフォルダーを「%1」に移動します。</translation>
    </message>
</context>
<context>
    <name>CopyMoveDBCommand</name>
    <message>
        <source>Copy/Move items in database.</source>
        <translation>データベース内の項目をコピー/移動。</translation>
    </message>
</context>
<context>
    <name>CopySetData</name>
    <message>
        <source>Copy Set: %1</source>
        <translation>コピーセット: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataController</name>
    <message>
        <source>The shortcut was not set.</source>
        <translation>ショートカットは設定されませんでした。</translation>
    </message>
    <message>
        <source>The shortcut %1 is being used by %2</source>
        <translation>ショートカット%1は%2で使用されています</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>コピーセット</translation>
    </message>
    <message>
        <source>These copy sets could not be saved: %1</source>
        <translation>次のコピーセットを保存できませんでした: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataModel</name>
    <message>
        <source>Name</source>
        <translation>名前</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>ショートカット</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>既存のショートカットを置き換えますか?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>このショートカットはすでに%1に割り当てられています</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>置き換え</translation>
    </message>
</context>
<context>
    <name>CopySetPreferencesWidget</name>
    <message>
        <source>Copy Sets</source>
        <translation>コピーセット</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>新規追加...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>現在の項目を編集...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>現在の項目を削除</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>コピーセット</translation>
    </message>
</context>
<context>
    <name>Crop</name>
    <message>
        <source>Rotation and Crop</source>
        <translation>回転とトリミング</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>角度</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>傾き補正</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>左右反転</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>トリミング</translation>
    </message>
    <message>
        <source>Adjust Crop</source>
        <translation>トリミングを調整</translation>
    </message>
</context>
<context>
    <name>CropEditDialog</name>
    <message>
        <source>aspect</source>
        <translation>縦横比</translation>
    </message>
    <message>
        <source>pixels</source>
        <translation>ピクセル</translation>
    </message>
    <message>
        <source>Crop Size</source>
        <translation>トリミングサイズ</translation>
    </message>
    <message>
        <source>The name used for this Crop Preset.</source>
        <translation>このトリミングプリセットの名前。</translation>
    </message>
    <message>
        <source>The width and height are represented as an aspect ratio</source>
        <translation>幅と高さを縦横比で指定します</translation>
    </message>
    <message>
        <source>The width and height are specified as exact pixel sizes</source>
        <translation>幅と高さを正確なピクセル数で指定します</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>名前</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>幅</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>高さ</translation>
    </message>
</context>
<context>
    <name>CropPreferencesWidget</name>
    <message>
        <source>Crop Tool</source>
        <translation>トリミングツール</translation>
    </message>
    <message>
        <source>Opacity of cropped-out area</source>
        <translation>切り取られる部分の不透明度</translation>
    </message>
    <message>
        <source>Grid sections</source>
        <translation>グリッドの分割数</translation>
    </message>
    <message>
        <source>Show frame</source>
        <translation>枠を表示</translation>
    </message>
    <message>
        <source>Show grid</source>
        <translation>グリッドを表示</translation>
    </message>
    <message>
        <source>Show Crop dimensions</source>
        <translation>トリミング寸法を表示</translation>
    </message>
    <message>
        <source>Always</source>
        <translation>常に</translation>
    </message>
    <message>
        <source>Never</source>
        <translation>しない</translation>
    </message>
    <message>
        <source>Dragging</source>
        <translation>ドラッグ中</translation>
    </message>
    <message>
        <source>Crop Sizes</source>
        <translation>トリミングサイズ</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>新規追加...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>現在の項目を編集...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>現在の項目を削除</translation>
    </message>
    <message>
        <source>The crop sizes could not be saved.</source>
        <translation>トリミングサイズを保存できませんでした。</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Enable Crop</source>
        <translation>トリミングを有効化</translation>
    </message>
    <message>
        <source>Lock height and width aspect ratio</source>
        <translation>高さと幅の比率を固定</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>トリミングツール</translation>
    </message>
    <message>
        <source>Fit</source>
        <translation>最大化</translation>
    </message>
    <message>
        <source>Fit the crop to the maximum size</source>
        <translation>トリミング範囲を最大サイズに合わせる</translation>
    </message>
    <message>
        <source>Add the current crop as a preset</source>
        <translation>現在のトリミングをプリセットとして追加</translation>
    </message>
    <message>
        <source>Switch height and width</source>
        <translation>高さと幅を入れ替え</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>完了</translation>
    </message>
    <message>
        <source>Select a crop preset</source>
        <translation>トリミングプリセットを選択</translation>
    </message>
    <message>
        <source>Crop mode</source>
        <translation>トリミングモード</translation>
    </message>
    <message>
        <source>Aspect</source>
        <translation>縦横比</translation>
    </message>
    <message>
        <source>Pixels</source>
        <translation>ピクセル</translation>
    </message>
    <message>
        <source>Set crop width</source>
        <translation>トリミングの幅を設定</translation>
    </message>
    <message>
        <source>Set crop height</source>
        <translation>トリミングの高さを設定</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>カスタム</translation>
    </message>
    <message>
        <source>Enable/Disable Crop</source>
        <translation>トリミングを有効化/無効化</translation>
    </message>
    <message>
        <source>Swap Crop Dimensions</source>
        <translation>トリミングの縦横を入れ替え</translation>
    </message>
    <message>
        <source>Adjust Crop Units</source>
        <translation>トリミングの単位を調整</translation>
    </message>
    <message>
        <source>Lock/Unlock Aspect</source>
        <translation>縦横比を固定/解除</translation>
    </message>
    <message>
        <source>Crop Preset Name</source>
        <translation>トリミングプリセット名</translation>
    </message>
    <message>
        <source>Enter a name for the crop preset</source>
        <translation>トリミングプリセットの名前を入力してください</translation>
    </message>
    <message>
        <source>That name is already in the list. Please enter a different name.</source>
        <translation>その名前はすでにリストにあります。別の名前を入力してください。</translation>
    </message>
    <message>
        <source>A name can&apos;t contain a semicolon.</source>
        <translation>名前にセミコロンは使えません。</translation>
    </message>
    <message>
        <source>The preset can&apos;t be saved. Please check that your disk is not full.</source>
        <translation>プリセットを保存できません。ディスクがいっぱいでないか確認してください。</translation>
    </message>
</context>
<context>
    <name>Curves</name>
    <message>
        <source>Curves</source>
        <translation>カーブ</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>カーブを適用</translation>
    </message>
    <message>
        <source>The curve to edit</source>
        <translation>編集するカーブ</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>レッド</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>ブルー</translation>
    </message>
    <message>
        <source>The histogram of the photo after or before the curves</source>
        <translation>カーブ適用後または適用前の写真のヒストグラム</translation>
    </message>
    <message>
        <source>After</source>
        <translation>適用後</translation>
    </message>
    <message>
        <source>Before</source>
        <translation>適用前</translation>
    </message>
    <message>
        <source>In</source>
        <translation>入力</translation>
    </message>
    <message>
        <source>Input value of the point</source>
        <translation>ポイントの入力値</translation>
    </message>
    <message>
        <source>Out</source>
        <translation>出力</translation>
    </message>
    <message>
        <source>Output value of the point</source>
        <translation>ポイントの出力値</translation>
    </message>
    <message>
        <source>Delete the point</source>
        <translation>ポイントを削除</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>自動コントラスト</translation>
    </message>
    <message>
        <source>Reset this channel</source>
        <translation>このチャンネルをリセット</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>リセット</translation>
    </message>
    <message>
        <source>Reset all channels</source>
        <translation>すべてのチャンネルをリセット</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>すべてリセット</translation>
    </message>
</context>
<context>
    <name>CurvesWidget</name>
    <message>
        <source>Copy the curve as text</source>
        <translation>カーブをテキストとしてコピー</translation>
    </message>
    <message>
        <source>Problem getting version histogram for auto contrast.</source>
        <translation>自動コントラスト用のヒストグラムをバージョンから取得できませんでした。</translation>
    </message>
    <message>
        <source>Curve Point</source>
        <translation>カーブのポイント</translation>
    </message>
    <message>
        <source>Set curve point IN value</source>
        <translation>カーブのポイントの入力値を設定</translation>
    </message>
    <message>
        <source>Set curve point OUT value</source>
        <translation>カーブのポイントの出力値を設定</translation>
    </message>
    <message>
        <source>Delete Curve Point</source>
        <translation>カーブのポイントを削除</translation>
    </message>
    <message>
        <source>Reset Curve</source>
        <translation>カーブをリセット</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>自動コントラスト</translation>
    </message>
</context>
<context>
    <name>CustomFormatWidget</name>
    <message>
        <source>Layout</source>
        <translation>レイアウト</translation>
    </message>
</context>
<context>
    <name>DBNewFolderCommand</name>
    <message>
        <source>New Folder</source>
        <translation>新規フォルダー</translation>
    </message>
</context>
<context>
    <name>DBRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Empty Folder</source>
        <translation>空のフォルダーを削除</translation>
    </message>
</context>
<context>
    <name>DBRenameFolderCommand</name>
    <message>
        <source>Rename catalog folder to: </source>
        <translation>カタログフォルダー名を変更: </translation>
    </message>
</context>
<context>
    <name>DBView</name>
    <message>
        <source>Catalogs</source>
        <translation>カタログ</translation>
    </message>
    <message>
        <source>Show Subfolders</source>
        <translation>サブフォルダーを表示</translation>
    </message>
    <message>
        <source>Move catalog folder</source>
        <translation>カタログフォルダーを移動</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>新規ライブラリフォルダー...</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>名前を変更</translation>
    </message>
    <message>
        <source>Remove Empty Folder</source>
        <translation>空のフォルダーを削除</translation>
    </message>
    <message>
        <source>Open in file manager</source>
        <translation>ファイルマネージャーで開く</translation>
    </message>
    <message>
        <source>Set Movable Paths...</source>
        <translation>移動可能なパスを設定...</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>カタログ</translation>
    </message>
    <message>
        <source>Select the folder that should contain the new one.</source>
        <translation>新しいフォルダーを入れるフォルダーを選択してください。</translation>
    </message>
    <message>
        <source>New Library Folder</source>
        <translation>新規ライブラリフォルダー</translation>
    </message>
    <message>
        <source>New Folder:</source>
        <translation>新規フォルダー:</translation>
    </message>
    <message>
        <source>New Folder</source>
        <translation>新規フォルダー</translation>
    </message>
    <message>
        <source>Create Folder (%1)</source>
        <translation>フォルダーを作成 (%1)</translation>
    </message>
    <message>
        <source>There was a problem with the path.</source>
        <translation>パスに問題がありました。</translation>
    </message>
    <message>
        <source>Select the catalog to close.</source>
        <translation>閉じるカタログを選択してください。</translation>
    </message>
    <message>
        <source>Select the catalog first.</source>
        <translation>先にカタログを選択してください。</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>標準XMPファイルを書き込み</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Glintmark XMPファイルを書き込み</translation>
    </message>
    <message>
        <source>Selections from more than one database can&apos;t be dragged and dropped</source>
        <translation>複数のデータベースにまたがる選択項目は、ドラッグ&amp;ドロップできません</translation>
    </message>
    <message>
        <source>No copy or move action required.</source>
        <translation>コピーや移動は必要ありません。</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>バージョンを移動</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>バージョンをコピー</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>バージョンを移動中</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>バージョンをコピー中</translation>
    </message>
    <message>
        <source>Moving catalog folder</source>
        <translation>カタログフォルダーを移動中</translation>
    </message>
    <message>
        <source>These photos stay in their folder on the disk. Hold Ctrl to copy them here.</source>
        <translation>これらの写真はディスク上のフォルダーに残ります。ここにコピーするには、Ctrlキーを押したままにしてください。</translation>
    </message>
    <message>
        <source>Moves the folder to &quot;%1&quot; in the catalog only. On the disk it stays where it is.</source>
        <translation>カタログ内でのみフォルダーを「%1」に移動します。ディスク上の場所は変わりません。</translation>
    </message>
    <message>
        <source>To have these photos in &quot;%1&quot;, import their folder there: the edits in their XMP files come along.</source>
        <translation>これらの写真を「%1」に入れるには、写真のフォルダーをそこに読み込んでください。XMPファイルにある編集内容も引き継がれます。</translation>
    </message>
</context>
<context>
    <name>DSModel</name>
    <message>
        <source>Min</source>
        <translation>最小</translation>
    </message>
    <message>
        <source>Max</source>
        <translation>最大</translation>
    </message>
    <message>
        <source>Med</source>
        <translation>中央値</translation>
    </message>
    <message>
        <source>Avg</source>
        <translation>平均</translation>
    </message>
    <message>
        <source>R1</source>
        <translation>R1</translation>
    </message>
    <message>
        <source>G1</source>
        <translation>G1</translation>
    </message>
    <message>
        <source>G2</source>
        <translation>G2</translation>
    </message>
    <message>
        <source>B1</source>
        <translation>B1</translation>
    </message>
    <message>
        <source>G*</source>
        <translation>G*</translation>
    </message>
    <message>
        <source>ALL</source>
        <translation>すべて</translation>
    </message>
</context>
<context>
    <name>DWidgetHeader</name>
    <message>
        <source>Open or close</source>
        <translation>開閉</translation>
    </message>
    <message>
        <source>Keep at the top of every tab</source>
        <translation>どのタブを選んでも一番上に表示</translation>
    </message>
</context>
<context>
    <name>DbManager</name>
    <message>
        <source>Disk Full</source>
        <translation>ディスクがいっぱいです</translation>
    </message>
    <message>
        <source>The disk with the catalog %1 (%2) is full. Free some space there to open the catalog.</source>
        <translation>カタログ%1(%2)があるディスクがいっぱいです。カタログを開くには、空き容量を増やしてください。</translation>
    </message>
    <message>
        <source>Leave It Closed</source>
        <translation>閉じたままにする</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>使用中のカタログ</translation>
    </message>
    <message>
        <source>The catalog, %1 (%2:%3) is already in use as %4 (%5:%6).</source>
        <translation>カタログ%1(%2:%3)は、すでに%4(%5:%6)として使用されています。</translation>
    </message>
    <message>
        <source>Catalog Not Found</source>
        <translation>カタログが見つかりません</translation>
    </message>
    <message>
        <source>The catalog named %1 (%2:%3) is different from the original catalog created in this location. The catalog will not be used.  If you would like to use the new catalog, please reopen it.</source>
        <translation>カタログ%1(%2:%3)は、この場所に最初に作成されたカタログとは異なります。このカタログは使用されません。新しいカタログを使用する場合は、開き直してください。</translation>
    </message>
    <message>
        <source>Catalog Missing</source>
        <translation>カタログがありません</translation>
    </message>
    <message>
        <source>Could not locate the catalog: %1 (%2:%3)</source>
        <translation>カタログが見つかりませんでした: %1 (%2:%3)</translation>
    </message>
    <message>
        <source>The catalog (&quot;%1&quot; @ %2) is already in use as &quot;%3&quot; (&quot;%4&quot; @ %5).</source>
        <translation>カタログ(「%1」@ %2)は、すでに「%3」(「%4」@ %5)として使用されています。</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Free some space there to start Glintmark.</source>
        <translation>%1があるディスクがいっぱいです。Glintmarkを起動するには、空き容量を増やしてください。</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>閉じる</translation>
    </message>
    <message>
        <source>List of Catalogs</source>
        <translation>カタログのリスト</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>カタログのリスト(%1)を開けません。ディスクに書き込めるか、いっぱいでないか確認してください。</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be used. Start Glintmark with the option -nuke to make a new one; your catalogs stay as they are and can be opened again.</source>
        <translation>カタログのリスト(%1)を使用できません。オプション -nuke を付けてGlintmarkを起動すると、新しいリストが作成されます。カタログはそのまま残り、もう一度開くことができます。</translation>
    </message>
    <message>
        <source>Cache Unavailable</source>
        <translation>キャッシュを使用できません</translation>
    </message>
    <message>
        <source>The cache catalog in %1 cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>%1のキャッシュカタログを開けません。ディスクに書き込めるか、いっぱいでないか確認してください。</translation>
    </message>
    <message>
        <source>The old cache catalog in %1 cannot be removed.</source>
        <translation>%1の古いキャッシュカタログを削除できません。</translation>
    </message>
    <message>
        <source>Created new cache database at: </source>
        <translation>新しいキャッシュデータベースを作成しました: </translation>
    </message>
    <message>
        <source>Unable to create or open a main database in: </source>
        <translation>メインデータベースを作成または開くことができません: </translation>
    </message>
    <message>
        <source>Open existing Catalog Folder</source>
        <translation>既存のカタログフォルダーを開く</translation>
    </message>
    <message>
        <source>Opened Catalog: </source>
        <translation>カタログを開きました: </translation>
    </message>
    <message>
        <source>Cannot open catalog.</source>
        <translation>カタログを開けません。</translation>
    </message>
    <message>
        <source>Unable to open a catalog at:
</source>
        <translation>次の場所のカタログを開けません:
</translation>
    </message>
    <message>
        <source>Create and Choose new Catalog Folder</source>
        <translation>新しいカタログフォルダーを作成して選択</translation>
    </message>
    <message>
        <source>Cannot create a new catalog.</source>
        <translation>新しいカタログを作成できません。</translation>
    </message>
    <message>
        <source>The folder specified for the new catalog is not empty.
 New Catalog cancelled.

</source>
        <translation>新しいカタログに指定したフォルダーが空ではありません。
 新規カタログの作成をキャンセルしました。

</translation>
    </message>
    <message>
        <source>Unable to create new catalog file.
 New Catalog cancelled.

</source>
        <translation>新しいカタログファイルを作成できません。
 新規カタログの作成をキャンセルしました。

</translation>
    </message>
    <message>
        <source>Created new catalog: </source>
        <translation>新しいカタログを作成しました: </translation>
    </message>
    <message>
        <source>in use elsewhere</source>
        <translation>別の場所で使用中</translation>
    </message>
    <message>
        <source>disk full</source>
        <translation>ディスクの空き容量なし</translation>
    </message>
    <message>
        <source>open from another folder</source>
        <translation>別のフォルダーから開いています</translation>
    </message>
    <message>
        <source>Damaged Catalog</source>
        <translation>破損したカタログ</translation>
    </message>
    <message>
        <source>damaged</source>
        <translation>破損</translation>
    </message>
    <message>
        <source>Damaged Cache</source>
        <translation>破損したキャッシュ</translation>
    </message>
    <message>
        <source>can&apos;t be opened</source>
        <translation>開けません</translation>
    </message>
    <message>
        <source>The catalog in %1 can&apos;t be opened.</source>
        <translation>%1にあるカタログを開けません。</translation>
    </message>
    <message>
        <source>needs an update</source>
        <translation>更新が必要</translation>
    </message>
    <message>
        <source>can&apos;t be written to</source>
        <translation>書き込み不可</translation>
    </message>
    <message>
        <source>The file %2 of the catalog %1 is damaged or missing. If you have a backup of the catalog&apos;s folder, close Glintmark and restore all of it. Otherwise, create a new catalog and import your photos again: they are not harmed, and the changes in their XMP files come with them.</source>
        <translation>カタログ%1のファイル%2が破損しているか見つかりません。カタログのフォルダーのバックアップがある場合は、Glintmarkを終了してから全体を復元してください。ない場合は、新しいカタログを作成して写真をもう一度読み込んでください。写真は無事で、XMPファイル内の変更も引き継がれます。</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks is damaged. The next start of Glintmark replaces it by a new one.</source>
        <translation>ディスク上で閲覧した写真のカタログが破損しています。次回の起動時に、Glintmarkが新しいものに置き換えます。</translation>
    </message>
    <message>
        <source>another catalog in its place</source>
        <translation>同じ場所に別のカタログがあります</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks was damaged and has been replaced by a new one. Changes that were never saved in XMP files are missing there. The old one is kept as %1.</source>
        <translation>ディスク上で閲覧した写真のカタログが破損していたため、新しいものに置き換えました。XMPファイルに保存されていない変更は含まれません。古いカタログは%1として残しています。</translation>
    </message>
    <message>
        <source>The catalog %1 can&apos;t be opened, as its file %2 is only a link. Put the file itself in that place.</source>
        <translation>ファイル%2がリンクにすぎないため、カタログ%1を開けません。その場所にファイル自体を置いてください。</translation>
    </message>
    <message>
        <source>a file is only a link</source>
        <translation>ファイルの1つがリンクです</translation>
    </message>
    <message>
        <source>not found</source>
        <translation>見つかりません</translation>
    </message>
    <message>
        <source>The catalog in %1 wasn&apos;t found. It opens automatically when its disk is back. If you have moved it, choose File &gt; Open Catalog...</source>
        <translation>%1にあるカタログが見つかりません。ディスクが再び接続されると、自動的に開きます。移動した場合は、「ファイル &gt; カタログを開く...」を選択してください。</translation>
    </message>
</context>
<context>
    <name>DefaultSettingsPreferencesWidget</name>
    <message>
        <source>Default Settings Files</source>
        <translation>デフォルト設定ファイル</translation>
    </message>
    <message>
        <source>Default Settings Name</source>
        <translation>デフォルト設定の名前</translation>
    </message>
    <message>
        <source>View Current...</source>
        <translation>現在の項目を表示...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>現在の項目を削除</translation>
    </message>
    <message>
        <source>Reset Current</source>
        <translation>現在の項目をリセット</translation>
    </message>
    <message>
        <source>View Default Settings</source>
        <translation>デフォルト設定を表示</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>デフォルト設定</translation>
    </message>
    <message>
        <source>These files could not be changed: %1</source>
        <translation>次のファイルを変更できませんでした: %1</translation>
    </message>
    <message>
        <source>New photos begin with these settings. To add some, edit a photo and choose Edit &gt; Settings &gt; Save as camera default...</source>
        <translation>新しい写真はこの設定で始まります。追加するには、写真を編集して「編集 &gt; 設定 &gt; カメラのデフォルトとして保存...」を選んでください。</translation>
    </message>
</context>
<context>
    <name>DeletePrompt</name>
    <message>
        <source>Do not remove master versions</source>
        <translation>マスターバージョンは削除しない</translation>
    </message>
    <message>
        <source>Delete files</source>
        <translation>ファイルを削除</translation>
    </message>
    <message>
        <source>Confirm Deleting Files</source>
        <translation>ファイルの削除の確認</translation>
    </message>
    <message>
        <source>Skip master versions.</source>
        <translation>マスターバージョンをスキップします。</translation>
    </message>
    <message>
        <source>Delete the image file when deleting the master version.</source>
        <translation>マスターバージョンの削除時に画像ファイルも削除します。</translation>
    </message>
    <message>
        <source>&lt;b&gt;Do you want to delete the selected versions?&lt;/b&gt;</source>
        <translation>&lt;b&gt;選択したバージョンを削除しますか?&lt;/b&gt;</translation>
    </message>
    <message>
        <source>Removing a master version removes &lt;b&gt;ALL of the versions derived from that master version&lt;/b&gt;, even if they are in a different folder.</source>
        <translation>マスターバージョンを削除すると、別のフォルダーにある場合でも、&lt;b&gt;そのマスターバージョンから派生したすべてのバージョン&lt;/b&gt;が削除されます。</translation>
    </message>
    <message>
        <source>When you delete a master version, you may choose to delete the image file. You could be deleting your only copy of the file.</source>
        <translation>マスターバージョンを削除するとき、画像ファイルも削除するかどうかを選べます。そのファイルが唯一のコピーである可能性があります。</translation>
    </message>
</context>
<context>
    <name>DevelPrefs</name>
    <message>
        <source>Raw Processing</source>
        <translation>RAW処理</translation>
    </message>
    <message>
        <source>Black Subtraction</source>
        <translation>黒レベル減算</translation>
    </message>
    <message>
        <source>Subtract Black level from raw data.</source>
        <translation>RAWデータから黒レベルを減算します。</translation>
    </message>
    <message>
        <source>Input Scaling</source>
        <translation>入力スケーリング</translation>
    </message>
    <message>
        <source>Scale Raw Data to full range post black op.</source>
        <translation>黒レベル処理後のRAWデータを全範囲にスケーリングします。</translation>
    </message>
    <message>
        <source>Apply Gains</source>
        <translation>ゲインを適用</translation>
    </message>
    <message>
        <source>Apply WB Gains to raw data.</source>
        <translation>WBゲインをRAWデータに適用します。</translation>
    </message>
    <message>
        <source>Controls</source>
        <translation>操作</translation>
    </message>
    <message>
        <source>Enable Profiler Mode (Requires Restart)</source>
        <translation>プロファイラーモードを有効化(再起動が必要)</translation>
    </message>
    <message>
        <source>Use Mouse Wheel Up to Zoom In</source>
        <translation>マウスホイールを上に回して拡大</translation>
    </message>
    <message>
        <source>Mouse Wheel Up Zooms in on images and Mouse Wheel Down zooms out.</source>
        <translation>マウスホイールを上に回すと画像を拡大し、下に回すと縮小します。</translation>
    </message>
    <message>
        <source>Show advanced Color Correction controls</source>
        <translation>高度な色補正コントロールを表示</translation>
    </message>
    <message>
        <source>You must restart for changes to take effect.</source>
        <translation>変更を有効にするには再起動が必要です。</translation>
    </message>
    <message>
        <source>Argyll CMS</source>
        <translation>Argyll CMS</translation>
    </message>
    <message>
        <source>bin Folder</source>
        <translation>binフォルダー</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Argyll CMSの「bin」フォルダーの場所。</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Argyll CMSの「bin」フォルダーを選択します。</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; Folder</source>
        <translation>Argyll CMSの「bin」フォルダーを選択</translation>
    </message>
    <message>
        <source>ref Folder</source>
        <translation>refフォルダー</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Argyll CMSの「ref」フォルダーの場所。</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Argyll CMSの「ref」フォルダーを選択します。</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; Folder</source>
        <translation>Argyll CMSの「ref」フォルダーを選択</translation>
    </message>
</context>
<context>
    <name>DevelStats</name>
    <message>
        <source>Series</source>
        <translation>シリーズ</translation>
    </message>
    <message>
        <source>Copy the Series text.</source>
        <translation>シリーズのテキストをコピーします。</translation>
    </message>
    <message>
        <source>Process Center</source>
        <translation>中央を処理</translation>
    </message>
    <message>
        <source>Iso:</source>
        <translation>ISO:</translation>
    </message>
    <message>
        <source>Calculate</source>
        <translation>計算</translation>
    </message>
    <message>
        <source>Calc Series</source>
        <translation>シリーズを計算</translation>
    </message>
    <message>
        <source>Iso: %1</source>
        <translation>ISO: %1</translation>
    </message>
</context>
<context>
    <name>DeveloperWidget</name>
    <message>
        <source>Developer</source>
        <translation>開発者</translation>
    </message>
</context>
<context>
    <name>DirViewNewFolderCommand</name>
    <message>
        <source>New Folder &apos;%1&apos;</source>
        <translation>新規フォルダー「%1」</translation>
    </message>
</context>
<context>
    <name>DirViewRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Folder &apos;%1&apos;</source>
        <translation>フォルダー「%1」を削除</translation>
    </message>
</context>
<context>
    <name>DirViewRenameFolderCommand</name>
    <message>
        <source>Rename Folder &apos;%1&apos;</source>
        <translation>フォルダー名「%1」を変更</translation>
    </message>
    <message>
        <source>Unable to rename folder.</source>
        <translation>フォルダー名を変更できません。</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>「%1」はすでにあります。</translation>
    </message>
</context>
<context>
    <name>DirectoryModel</name>
    <message>
        <source>Unreadable Directory</source>
        <translation>読み取れないフォルダー</translation>
    </message>
</context>
<context>
    <name>DirectoryView</name>
    <message>
        <source>Directory View</source>
        <translation>フォルダー表示</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>ファイルシステム</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>更新</translation>
    </message>
    <message>
        <source>Import Folder...</source>
        <translation>フォルダーを読み込み...</translation>
    </message>
    <message>
        <source>New folder...</source>
        <translation>新規フォルダー...</translation>
    </message>
    <message>
        <source>Rename folder...</source>
        <translation>フォルダー名を変更...</translation>
    </message>
    <message>
        <source>Remove empty folder</source>
        <translation>空のフォルダーを削除</translation>
    </message>
    <message>
        <source>Remove Bookmark</source>
        <translation>ブックマークを削除</translation>
    </message>
    <message>
        <source>Bookmark this folder</source>
        <translation>このフォルダーをブックマーク</translation>
    </message>
    <message>
        <source>Create shortcut...</source>
        <translation>ショートカットを作成...</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be used as a folder name.</source>
        <translation>「%1」はフォルダー名に使えません。</translation>
    </message>
    <message>
        <source>Create new folder</source>
        <translation>新規フォルダーを作成</translation>
    </message>
    <message>
        <source>Please enter a name for the new folder.</source>
        <translation>新しいフォルダーの名前を入力してください。</translation>
    </message>
    <message>
        <source>Rename folder</source>
        <translation>フォルダー名を変更</translation>
    </message>
    <message>
        <source>Please enter a new name for the folder.</source>
        <translation>フォルダーの新しい名前を入力してください。</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>削除の確認</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this folder?</source>
        <translation>このフォルダーを削除しますか?</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>No copy or move action required for some versions.</source>
        <translation>一部のバージョンはコピーや移動の必要がありません。</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>バージョンを移動</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>バージョンをコピー</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>バージョンを移動中</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>バージョンをコピー中</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>フォルダー%1がありません。</translation>
    </message>
    <message>
        <source>The folder isn&apos;t empty.</source>
        <translation>フォルダーが空ではありません。</translation>
    </message>
    <message>
        <source>Please use a copy queue output for copying folders.</source>
        <translation>フォルダーのコピーには、コピーキューの出力を使ってください。</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; is in %2 now.</source>
        <translation>フォルダー「%1」は%2に移動しました。</translation>
    </message>
    <message>
        <source>Move the folder &quot;%1&quot; on the disk?</source>
        <translation>ディスク上のフォルダー「%1」を移動しますか?</translation>
    </message>
    <message>
        <source>It goes to %1, with all files and folders in it.</source>
        <translation>中のファイルとフォルダーもすべて、%1に移動します。</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>移動</translation>
    </message>
</context>
<context>
    <name>DisplayPreferencesWidget</name>
    <message>
        <source> Display </source>
        <translation> 表示 </translation>
    </message>
    <message>
        <source>Background: Preview Panel</source>
        <translation>背景: プレビューパネル</translation>
    </message>
    <message>
        <source>Color in Preview Panel display area.</source>
        <translation>プレビューパネルの表示領域の色。</translation>
    </message>
    <message>
        <source>Shadow Warning</source>
        <translation>黒つぶれ警告</translation>
    </message>
    <message>
        <source>Show pixels below this value when Clipping Warning is enabled.</source>
        <translation>クリッピング警告が有効なとき、この値を下回るピクセルを示します。</translation>
    </message>
    <message>
        <source>Highlight Warning</source>
        <translation>白とび警告</translation>
    </message>
    <message>
        <source>Show pixels above this value when Clipping Warning is enabled.</source>
        <translation>クリッピング警告が有効なとき、この値を上回るピクセルを示します。</translation>
    </message>
    <message>
        <source>Maximum number of images in Multi-Image View</source>
        <translation>複数画像表示の最大画像数</translation>
    </message>
    <message>
        <source>Preview Panel will display up to this number of selected Versions.  Toggle Multi-Image View  mode to apply the changes.</source>
        <translation>プレビューパネルに、選択したバージョンをこの数まで表示します。変更を適用するには、複数画像表示を切り替えてください。</translation>
    </message>
    <message>
        <source>EXIF Viewer uses Metadata Set</source>
        <translation>EXIFビューアーで使うメタデータセット</translation>
    </message>
    <message>
        <source>Display formats for dates</source>
        <translation>日付の表示形式</translation>
    </message>
    <message>
        <source>&lt;p&gt;Sets the format for date displays.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;day of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;name of the day&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;number of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;name of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;year&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;hour&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minute&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;second&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;milliseconds&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM or PM, in capitals or small letters&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</source>
        <translation>&lt;p&gt;日付の表示形式を設定します。&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;日&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;曜日&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;月(数字)&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;月の名前&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;年&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;時&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;分&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;秒&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;ミリ秒&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AMまたはPM(大文字または小文字)&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</translation>
    </message>
    <message>
        <source>Metadata Viewer updates on mouse over</source>
        <translation>マウスオーバーでメタデータビューアーを更新</translation>
    </message>
    <message>
        <source>Use round shape for Magnifier (uncheck for rectangle shape)</source>
        <translation>丸いルーペを使用(オフの場合は長方形)</translation>
    </message>
    <message>
        <source>Mark the checkbox to use a round Magnifier; unmark to use a rectangular Magnifier.</source>
        <translation>オンにすると丸いルーペ、オフにすると長方形のルーペになります。</translation>
    </message>
    <message>
        <source>Highlight Alternating Rows *</source>
        <translation>1行おきに強調表示 *</translation>
    </message>
    <message>
        <source>Alternate row color in lists (such as Folders and Presets).</source>
        <translation>リスト(フォルダーやプリセットなど)の行の色を交互に変えます。</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons*</source>
        <translation>小さいフォントとアイコンを使用*</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons for a better view on smaller screens. Restart the application to apply the changes.</source>
        <translation>小さい画面で見やすいように、小さいフォントとアイコンを使用します。変更を適用するには、アプリケーションを再起動してください。</translation>
    </message>
    <message>
        <source>Maintain zoom when switching images</source>
        <translation>画像の切り替え時にズームを維持</translation>
    </message>
    <message>
        <source>Use animation for image zoom</source>
        <translation>画像のズームにアニメーションを使用</translation>
    </message>
    <message>
        <source>Show only high quality previews</source>
        <translation>高画質のプレビューだけを表示</translation>
    </message>
    <message>
        <source>Show filename on thumbnails</source>
        <translation>サムネイルにファイル名を表示</translation>
    </message>
</context>
<context>
    <name>DummyPaletteEditingWidget</name>
    <message>
        <source>Form</source>
        <translation>フォーム</translation>
    </message>
    <message>
        <source>&lt;p&gt;This widget is never used in the program&apos;s interface. It is only built to read the palette that is edited here in Designer.&lt;/p&gt;</source>
        <translation>&lt;p&gt;このウィジェットはプログラムの画面では使用されません。Designerで編集したパレットを読み取るためだけに作成されます。&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Button 1</source>
        <translation>ボタン1</translation>
    </message>
    <message>
        <source>Button 2</source>
        <translation>ボタン2</translation>
    </message>
    <message>
        <source>Disabled Button</source>
        <translation>無効なボタン</translation>
    </message>
    <message>
        <source>This is a QLabel.</source>
        <translation>これはQLabelです。</translation>
    </message>
</context>
<context>
    <name>ExportActions</name>
    <message>
        <source>Send to Batch</source>
        <translation>バッチに送信</translation>
    </message>
    <message>
        <source>Send to Print Batch</source>
        <translation>印刷バッチに送信</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>書き出し</translation>
    </message>
    <message>
        <source>Send selected files to batch</source>
        <translation>選択したファイルをバッチに送信</translation>
    </message>
    <message>
        <source>Send selected files to print</source>
        <translation>選択したファイルを印刷に送信</translation>
    </message>
    <message>
        <source>DNG Export</source>
        <translation>DNG書き出し</translation>
    </message>
    <message>
        <source>Batch Convert...</source>
        <translation>バッチ変換...</translation>
    </message>
    <message>
        <source>%1 can&apos;t be written.</source>
        <translation>%1に書き込めません。</translation>
    </message>
    <message>
        <source>%1 (include subfolders)</source>
        <translation>%1(サブフォルダーを含む)</translation>
    </message>
    <message>
        <source>%1 (no subfolders)</source>
        <translation>%1(サブフォルダーを除く)</translation>
    </message>
</context>
<context>
    <name>ExportTabWidget</name>
    <message>
        <source>Add an output</source>
        <translation>出力を追加</translation>
    </message>
</context>
<context>
    <name>Exposure</name>
    <message>
        <source>Exposure</source>
        <translation>露出</translation>
    </message>
    <message>
        <source> EV</source>
        <translation> EV</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>コントラスト</translation>
    </message>
    <message>
        <source>Highlight Recovery</source>
        <translation>ハイライト復元</translation>
    </message>
    <message>
        <source>Fill Light</source>
        <translation>補助光</translation>
    </message>
    <message>
        <source>How bright a tone can be and still be lightened</source>
        <translation>補助光が作用する明るさの上限</translation>
    </message>
    <message>
        <source>Fill Range</source>
        <translation>補助光範囲</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>ブラックポイント</translation>
    </message>
    <message>
        <source>Stretch the tones over the full range</source>
        <translation>階調を全範囲に広げる</translation>
    </message>
    <message>
        <source>Auto Levels</source>
        <translation>自動レベル</translation>
    </message>
    <message>
        <source>Clip Shadows</source>
        <translation>シャドウをクリップ</translation>
    </message>
    <message>
        <source>Clip Highlights</source>
        <translation>ハイライトをクリップ</translation>
    </message>
</context>
<context>
    <name>ExternalAppDialog</name>
    <message>
        <source>Choose External Application</source>
        <translation>外部アプリケーションを選択</translation>
    </message>
    <message>
        <source>Application</source>
        <translation>アプリケーション</translation>
    </message>
    <message>
        <source>Select...</source>
        <translation>選択...</translation>
    </message>
    <message>
        <source>Selects an external viewing program </source>
        <translation>外部の表示プログラムを選択します </translation>
    </message>
    <message>
        <source>Application arguments</source>
        <translation>アプリケーションの引数</translation>
    </message>
    <message>
        <source>Command line to pass to the selected application.  %1 represents the output filename</source>
        <translation>選択したアプリケーションに渡すコマンドライン。%1は出力ファイル名を表します</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>デフォルト</translation>
    </message>
    <message>
        <source>Reset the command line to the default</source>
        <translation>コマンドラインをデフォルトにリセット</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>リセット</translation>
    </message>
    <message>
        <source>Reset this dialog to default</source>
        <translation>このダイアログをデフォルトにリセット</translation>
    </message>
    <message>
        <source>Please choose an external application to use.</source>
        <translation>使用する外部アプリケーションを選択してください。</translation>
    </message>
    <message>
        <source>Applications (* *.sh);;All files (* *.*)</source>
        <translation>アプリケーション (* *.sh);;すべてのファイル (* *.*)</translation>
    </message>
</context>
<context>
    <name>ExternalEditor</name>
    <message>
        <source>Edit with %1...</source>
        <translation>%1で編集...</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>外部エディター</translation>
    </message>
    <message>
        <source>The editor can&apos;t be started. The photos were saved next to their originals:</source>
        <translation>エディターを起動できません。写真は元のファイルと同じ場所にあります:</translation>
    </message>
    <message>
        <source>Unable to launch Glintmark HDR. Please verify that it is installed and try again.</source>
        <translation>Glintmark HDRを起動できません。インストールされているか確認して、もう一度お試しください。</translation>
    </message>
    <message>
        <source>The editor is not configured.</source>
        <translation>エディターが設定されていません。</translation>
    </message>
    <message>
        <source>The editor can be configured in the Preferences. Would you like to configure it now?</source>
        <translation>エディターは環境設定で設定できます。今すぐ設定しますか?</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>環境設定...</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Edit with External Editor...</source>
        <translation>外部エディターで編集...</translation>
    </message>
</context>
<context>
    <name>ExternalEditorWidget</name>
    <message>
        <source>External Editor</source>
        <translation>外部エディター</translation>
    </message>
    <message>
        <source>Choose...</source>
        <translation>選択...</translation>
    </message>
    <message>
        <source>Remove Editor</source>
        <translation>エディターを削除</translation>
    </message>
    <message>
        <source>Editor:</source>
        <translation>エディター:</translation>
    </message>
    <message>
        <source>File Format:</source>
        <translation>ファイル形式:</translation>
    </message>
    <message>
        <source>TIFF (8-bit)</source>
        <translation>TIFF (8ビット)</translation>
    </message>
    <message>
        <source>TIFF (16-bit)</source>
        <translation>TIFF (16ビット)</translation>
    </message>
    <message>
        <source>Color Space:</source>
        <translation>色空間:</translation>
    </message>
    <message>
        <source>dpi</source>
        <translation>dpi</translation>
    </message>
    <message>
        <source>Select External Editor</source>
        <translation>外部エディターを選択</translation>
    </message>
    <message>
        <source>Applications (* *.sh);; All Files (* *.*)</source>
        <translation>アプリケーション (* *.sh);; すべてのファイル (* *.*)</translation>
    </message>
</context>
<context>
    <name>FileCommands</name>
    <message>
        <source>All Files (*)</source>
        <translation>すべてのファイル (*)</translation>
    </message>
    <message>
        <source>Older work queues (*.work)</source>
        <translation>以前の作業キュー (*.work)</translation>
    </message>
    <message>
        <source>Select files to open</source>
        <translation>開くファイルを選択</translation>
    </message>
    <message>
        <source>Select a list of keywords</source>
        <translation>キーワードのリストを選択</translation>
    </message>
    <message>
        <source>Text Files (*.txt);;All Files (*)</source>
        <translation>テキストファイル (*.txt);;すべてのファイル (*)</translation>
    </message>
    <message>
        <source>the catalog can&apos;t be written to</source>
        <translation>カタログに書き込めません</translation>
    </message>
    <message>
        <source>Import Keywords</source>
        <translation>キーワードを読み込み</translation>
    </message>
    <message>
        <source>The keywords of &quot;%1&quot; could not be imported: %2</source>
        <translation>「%1」のキーワードを読み込めませんでした: %2</translation>
    </message>
    <message>
        <source>The keywords have been imported. They are suggested as you type.</source>
        <translation>キーワードを読み込みました。入力中に候補として表示されます。</translation>
    </message>
</context>
<context>
    <name>FileDownloadBatch</name>
    <message>
        <source>Download</source>
        <translation>ダウンロード</translation>
    </message>
</context>
<context>
    <name>FilePrintBatch</name>
    <message>
        <source>Print</source>
        <translation>印刷</translation>
    </message>
</context>
<context>
    <name>FileUtils</name>
    <message>
        <source>Yes</source>
        <translation>はい</translation>
    </message>
    <message>
        <source>Yes to all</source>
        <translation>すべてはい</translation>
    </message>
    <message>
        <source>No</source>
        <translation>いいえ</translation>
    </message>
    <message>
        <source>No to all</source>
        <translation>すべていいえ</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Replace File</source>
        <translation>ファイルを置き換え</translation>
    </message>
    <message>
        <source>Do you want to replace the existing file?</source>
        <translation>既存のファイルを置き換えますか?</translation>
    </message>
    <message>
        <source>The folder already contains a file named:
 %1</source>
        <translation>フォルダーには次の名前のファイルがすでにあります:
 %1</translation>
    </message>
</context>
<context>
    <name>FilterControls</name>
    <message>
        <source>Filter</source>
        <translation>フィルター</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>レーティング</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>ラベル</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>フラグ</translation>
    </message>
    <message>
        <source>Filtering by </source>
        <translation>フィルター条件: </translation>
    </message>
    <message>
        <source> or </source>
        <translation> または </translation>
    </message>
    <message>
        <source> and </source>
        <translation> かつ </translation>
    </message>
    <message>
        <source>Show Filter Tool</source>
        <translation>フィルターツールを表示</translation>
    </message>
</context>
<context>
    <name>FilterWidget</name>
    <message>
        <source>No stars</source>
        <translation>星なし</translation>
    </message>
    <message>
        <source>1 star</source>
        <translation>星1</translation>
    </message>
    <message>
        <source>2 stars</source>
        <translation>星2</translation>
    </message>
    <message>
        <source>3 stars</source>
        <translation>星3</translation>
    </message>
    <message>
        <source>4 stars</source>
        <translation>星4</translation>
    </message>
    <message>
        <source>5 stars</source>
        <translation>星5</translation>
    </message>
    <message>
        <source>No label</source>
        <translation>ラベルなし</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>レッド</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>イエロー</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>ブルー</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>パープル</translation>
    </message>
    <message>
        <source>No flag</source>
        <translation>フラグなし</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>採用</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>不採用</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>レーティング</translation>
    </message>
    <message>
        <source>Equals</source>
        <translation>等しい</translation>
    </message>
    <message>
        <source>Less than or equals</source>
        <translation>以下</translation>
    </message>
    <message>
        <source>More than or equals</source>
        <translation>以上</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>ラベル</translation>
    </message>
    <message>
        <source>Does not equal</source>
        <translation>等しくない</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>フラグ</translation>
    </message>
    <message>
        <source>Always show selected versions</source>
        <translation>選択したバージョンを常に表示</translation>
    </message>
    <message>
        <source>Require all of the conditions above (uncheck for &apos;any&apos;)</source>
        <translation>上の条件をすべて満たす(オフの場合は「いずれか」)</translation>
    </message>
</context>
<context>
    <name>FixedFormatWidget</name>
    <message>
        <source>Other</source>
        <translation>その他</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>サイズ</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>幅</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>高さ</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>間隔</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>Scan</source>
        <translation>スキャン</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>読み込み</translation>
    </message>
    <message>
        <source>The import settings are damaged. No photos were changed.</source>
        <translation>読み込みの設定が壊れています。写真には何も行われていません。</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. Nothing was imported.</source>
        <translation>写真を受け取るバッチ「%1」がありません。何も読み込まれませんでした。</translation>
    </message>
    <message>
        <source>The catalog folder that should receive the photos no longer exists. Nothing was imported.</source>
        <translation>写真を受け取るはずのフォルダーが、もうカタログにありません。何も読み込まれませんでした。</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist. Nothing was imported.</source>
        <translation>フォルダー%1がありません。何も読み込まれませんでした。</translation>
    </message>
    <message>
        <source>and %1 more</source>
        <translation>ほか%1件</translation>
    </message>
    <message>
        <source>These files were not imported:</source>
        <translation>次のファイルは読み込まれませんでした:</translation>
    </message>
    <message>
        <source>Unable to move file to Library.
</source>
        <translation>ファイルをライブラリに移動できません。
</translation>
    </message>
    <message>
        <source>Unable to copy file to Library.
</source>
        <translation>ファイルをライブラリにコピーできません。
</translation>
    </message>
    <message>
        <source>Importing folder: </source>
        <translation>フォルダーを読み込み中: </translation>
    </message>
    <message>
        <source>Retry</source>
        <translation>再試行</translation>
    </message>
    <message>
        <source>Ignore</source>
        <translation>無視</translation>
    </message>
    <message>
        <source>Abort</source>
        <translation>中止</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The import waits until you free some space there. If you stop it now, it continues the next time Glintmark starts.</source>
        <translation>%1があるディスクがいっぱいです。空き容量ができるまで、読み込みを待機します。今停止した場合は、次にGlintmarkを起動したときに続行します。</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>停止</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>フォルダー%1を作成できません。</translation>
    </message>
    <message>
        <source>Its folder can&apos;t be added to the catalog.</source>
        <translation>カタログにフォルダーを追加できません。</translation>
    </message>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>カタログに追加できません。</translation>
    </message>
    <message>
        <source>The folder can&apos;t be read.</source>
        <translation>フォルダーを読み取れません。</translation>
    </message>
    <message>
        <source>Files of this kind can&apos;t be opened.</source>
        <translation>この種類のファイルは開けません。</translation>
    </message>
    <message>
        <source>The file can&apos;t be opened: %1</source>
        <translation>ファイルを開けません: %1</translation>
    </message>
    <message>
        <source>Photos of this kind can&apos;t be read.</source>
        <translation>この種類の写真は読み取れません。</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>ファイルを読み取れません。</translation>
    </message>
    <message>
        <source>The image size, %1 x %2, isn&apos;t supported.</source>
        <translation>画像サイズ%1 x %2には対応していません。</translation>
    </message>
    <message>
        <source>There is not enough memory to read it.</source>
        <translation>読み取るためのメモリが足りません。</translation>
    </message>
    <message>
        <source>Changed by another program</source>
        <translation>別のプログラムで変更されました</translation>
    </message>
    <message>
        <source>The catalog can&apos;t read it.</source>
        <translation>カタログで読み取れません。</translation>
    </message>
    <message>
        <source>It has changed and can no longer be read.</source>
        <translation>変更されていて、もう読み取れません。</translation>
    </message>
    <message>
        <source>Its sidecar file can&apos;t be read.</source>
        <translation>サイドカーファイルを読み取れません。</translation>
    </message>
    <message>
        <source>The file is gone.</source>
        <translation>ファイルがなくなっています。</translation>
    </message>
    <message>
        <source>The file could not be copied.</source>
        <translation>ファイルをコピーできませんでした。</translation>
    </message>
    <message>
        <source>The file belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>カタログに属しています。カタログパネルで移動してください。</translation>
    </message>
    <message>
        <source>Its name can&apos;t be read. Rename it first.</source>
        <translation>名前を読み取れません。先に名前を変更してください。</translation>
    </message>
</context>
<context>
    <name>FolderShortcuts</name>
    <message>
        <source>Folder Shortcuts</source>
        <translation>フォルダーのショートカット</translation>
    </message>
    <message>
        <source>A folder with such a name can&apos;t have a shortcut: %1</source>
        <translation>このような名前のフォルダーにはショートカットを設定できません: %1</translation>
    </message>
    <message>
        <source>The folder shortcuts could not be saved: %1</source>
        <translation>フォルダーのショートカットを保存できませんでした: %1</translation>
    </message>
</context>
<context>
    <name>FramelessDialog</name>
    <message>
        <source>Tamex Glintmark</source>
        <translation>Tamex Glintmark</translation>
    </message>
    <message>
        <source>Minimize</source>
        <translation>最小化</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>最大化</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>元に戻す</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>閉じる</translation>
    </message>
</context>
<context>
    <name>GeneralPreferencesWidget</name>
    <message>
        <source>General </source>
        <translation>一般 </translation>
    </message>
    <message>
        <source>Language *</source>
        <translation>言語 *</translation>
    </message>
    <message>
        <source>English</source>
        <translation>英語</translation>
    </message>
    <message>
        <source>German</source>
        <translation>ドイツ語</translation>
    </message>
    <message>
        <source>French</source>
        <translation>フランス語</translation>
    </message>
    <message>
        <source>Italian</source>
        <translation>イタリア語</translation>
    </message>
    <message>
        <source>Dutch</source>
        <translation>オランダ語</translation>
    </message>
    <message>
        <source>Japanese</source>
        <translation>日本語</translation>
    </message>
    <message>
        <source>User Folder Location *</source>
        <translation>ユーザーフォルダーの場所 *</translation>
    </message>
    <message>
        <source>Choose a storage location for Glintmark 2 user data</source>
        <translation>Glintmark 2のユーザーデータの保存場所を選択</translation>
    </message>
    <message>
        <source>Default Catalog Location *</source>
        <translation>デフォルトのカタログの場所 *</translation>
    </message>
    <message>
        <source>Choose a default location for Glintmark 2 Catalogs</source>
        <translation>Glintmark 2のカタログのデフォルトの場所を選択</translation>
    </message>
    <message>
        <source>Default sample size for tools</source>
        <translation>ツールのデフォルトのサンプルサイズ</translation>
    </message>
    <message>
        <source>Radius around tool pointer</source>
        <translation>ツールポインターの周囲の半径</translation>
    </message>
    <message>
        <source>Large</source>
        <translation>大</translation>
    </message>
    <message>
        <source>Medium</source>
        <translation>中</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>小</translation>
    </message>
    <message>
        <source>Allow automatic Glintmark .xmp creation for photos in Catalogs</source>
        <translation>カタログ内の写真のGlintmark .xmpを自動作成</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to create Glintmark .xmp files for photos that are in Catalogs.</source>
        <translation>カタログ内の写真について、Glintmark 2がGlintmark .xmpファイルを作成することを許可します。</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to check for program updates on startup</source>
        <translation>起動時にGlintmark 2のアップデートを確認</translation>
    </message>
    <message>
        <source>Open collapsed panels by positioning the pointer over them *</source>
        <translation>ポインターを重ねて、折りたたんだパネルを開く *</translation>
    </message>
    <message>
        <source>Allow collapsed panels to open when you hover over the side panel tabs.</source>
        <translation>サイドパネルのタブにポインターを重ねたとき、折りたたんだパネルを開きます。</translation>
    </message>
    <message>
        <source>Delay pointer action (seconds)</source>
        <translation>ポインター動作の遅延(秒)</translation>
    </message>
    <message>
        <source>Time delay before areas of the application activate when the pointer is positioned over them (hover).</source>
        <translation>ポインターを重ねてから、その部分が動作するまでの待ち時間。</translation>
    </message>
    <message>
        <source>Re-enable all warning dialogs</source>
        <translation>すべての警告ダイアログを再び有効化</translation>
    </message>
    <message>
        <source>&lt;p&gt;Warning dialogs can be deactivated.  Press this button to re-enable all warnings.&lt;/p&gt;</source>
        <translation>&lt;p&gt;警告ダイアログは表示しないように設定できます。このボタンを押すと、すべての警告が再び有効になります。&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Reset default files *</source>
        <translation>デフォルトファイルをリセット *</translation>
    </message>
    <message>
        <source>&lt;p&gt;Restore the default settings, including batches, presets, and other application settings.  This does not affect batches and settings that you have created.&lt;/p&gt;</source>
        <translation>&lt;p&gt;バッチ、プリセット、その他のアプリケーション設定を含むデフォルト設定を復元します。自分で作成したバッチや設定には影響しません。&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Browse...</source>
        <translation>参照...</translation>
    </message>
    <message>
        <source>Language Changed</source>
        <translation>言語の変更</translation>
    </message>
    <message>
        <source>Please restart the application to apply the language changes.</source>
        <translation>言語の変更を適用するには、アプリケーションを再起動してください。</translation>
    </message>
    <message>
        <source>Cancel Language Change</source>
        <translation>言語の変更をキャンセル</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>今すぐ再起動</translation>
    </message>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>このGlintmark 2には、アップデートを知らせるサーバーが設定されていません。</translation>
    </message>
</context>
<context>
    <name>GetHelp</name>
    <message>
        <source>Glintmark 2</source>
        <translation>Glintmark 2</translation>
    </message>
    <message>
        <source>Loading help, please wait.</source>
        <translation>ヘルプを読み込んでいます。お待ちください。</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>ヘルプ</translation>
    </message>
    <message>
        <source>The help is not installed.</source>
        <translation>ヘルプがインストールされていません。</translation>
    </message>
    <message>
        <source>Could not open a web browser to show %1</source>
        <translation>%1を表示するWebブラウザーを起動できませんでした</translation>
    </message>
</context>
<context>
    <name>HelpCommands</name>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Glintmark 2 ラーニングセンター</translation>
    </message>
    <message>
        <source>No learning center is set up for this copy of Glintmark 2.</source>
        <translation>このGlintmark 2には、ラーニングセンターが設定されていません。</translation>
    </message>
</context>
<context>
    <name>Histogram</name>
    <message>
        <source>Histogram</source>
        <translation>ヒストグラム</translation>
    </message>
</context>
<context>
    <name>HotkeyDialog</name>
    <message>
        <source>none</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>ショートカットを設定</translation>
    </message>
    <message>
        <source>New shortcut:</source>
        <translation>新しいショートカット:</translation>
    </message>
    <message>
        <source>Ctrl+</source>
        <translation>Ctrl+</translation>
    </message>
    <message>
        <source>Alt+</source>
        <translation>Alt+</translation>
    </message>
    <message>
        <source>Shift+</source>
        <translation>Shift+</translation>
    </message>
    <message>
        <source> (already in use)</source>
        <translation> (使用中)</translation>
    </message>
</context>
<context>
    <name>IPropertyCell</name>
    <message>
        <source>no suggestions available</source>
        <translation>候補はありません</translation>
    </message>
</context>
<context>
    <name>ImageItem</name>
    <message>
        <source>The file can&apos;t be read: this is only its preview.</source>
        <translation>ファイルを読み取れません。これはプレビューだけです。</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>ファイルが壊れています。画像の一部が欠けています。</translation>
    </message>
    <message>
        <source>No Image Available</source>
        <translation>画像がありません</translation>
    </message>
    <message>
        <source>Add Circular Region</source>
        <translation>円形領域を追加</translation>
    </message>
    <message>
        <source>Add Polygonal Region</source>
        <translation>多角形領域を追加</translation>
    </message>
    <message>
        <source>Add Curved Region</source>
        <translation>曲線領域を追加</translation>
    </message>
    <message>
        <source>Add Brush Region</source>
        <translation>ブラシ領域を追加</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>まず、調整レイヤーまたは修復/クローンレイヤーを追加してください。</translation>
    </message>
    <message>
        <source>Region Limit</source>
        <translation>領域数の上限</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of regions allowed.</source>
        <translation>領域数の上限に達しました。</translation>
    </message>
    <message>
        <source>Set Click White Balance</source>
        <translation>クリックWBを設定</translation>
    </message>
    <message>
        <source>Set Curves White Point</source>
        <translation>カーブのホワイトポイントを設定</translation>
    </message>
    <message>
        <source>Set Curves Black Point</source>
        <translation>カーブのブラックポイントを設定</translation>
    </message>
    <message>
        <source>Set Curves Gray Point</source>
        <translation>カーブのグレーポイントを設定</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>ポイントを追加</translation>
    </message>
    <message>
        <source>This layer is switched off.</source>
        <translation>このレイヤーはオフになっています。</translation>
    </message>
    <message>
        <source>Heal and clone with circles, polygons or curves.</source>
        <translation>修復とクローンには、円形、多角形、曲線を使ってください。</translation>
    </message>
    <message>
        <source>Too dark to tell: click a lighter grey.</source>
        <translation>暗すぎて判定できません。もっと明るいグレーをクリックしてください。</translation>
    </message>
    <message>
        <source>Colors can&apos;t be changed in this layer.</source>
        <translation>このレイヤーでは色を変更できません。</translation>
    </message>
    <message>
        <source>The file can&apos;t be read, and there is no preview of it.</source>
        <translation>ファイルを読み取れず、プレビューもありません。</translation>
    </message>
</context>
<context>
    <name>ImportDialog</name>
    <message>
        <source>Begin Import</source>
        <translation>読み込みを開始</translation>
    </message>
    <message>
        <source>Include images from subfolders</source>
        <translation>サブフォルダーの画像を含める</translation>
    </message>
    <message>
        <source>Apply Import Settings</source>
        <translation>読み込み設定を適用</translation>
    </message>
    <message>
        <source>Import Photos</source>
        <translation>写真を読み込み</translation>
    </message>
    <message>
        <source>Source Folder:</source>
        <translation>読み込み元フォルダー:</translation>
    </message>
    <message>
        <source>Import into Catalog:</source>
        <translation>読み込み先カタログ:</translation>
    </message>
    <message>
        <source>Import the selected folder and all subfolders</source>
        <translation>選択したフォルダーとすべてのサブフォルダーを読み込みます</translation>
    </message>
    <message>
        <source>Type keywords that you want to apply to your images when they are imported.

Use a semicolon &quot;;&quot; to create a sublevel, like &quot;Weddings;Bride&quot;</source>
        <translation>読み込み時に画像に付けるキーワードを入力してください。

「結婚式;新婦」のように、セミコロン「;」で下の階層を作成できます</translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>キーワード:</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>プリセット:</translation>
    </message>
    <message>
        <source>Select a directory to import from</source>
        <translation>読み込み元のフォルダーを選択</translation>
    </message>
    <message>
        <source>(Selected files)</source>
        <translation>(選択したファイル)</translation>
    </message>
    <message>
        <source>(No folder selected)</source>
        <translation>(フォルダー未選択)</translation>
    </message>
    <message>
        <source>Choose Location</source>
        <translation>場所を選択</translation>
    </message>
    <message>
        <source>The photos stay where they are. The catalog remembers where that is.</source>
        <translation>写真は元の場所に残ります。カタログにはその場所が記録されます。</translation>
    </message>
    <message>
        <source>At least one catalog must be open for you to import images into.

You can open an existing catalog by using the File-&gt;Open Catalog menu option or you can create a new catalog by using the File-&gt;New Catalog menu option.</source>
        <translation>画像を読み込むには、カタログが1つ以上開いている必要があります。

「ファイル &gt; カタログを開く」で既存のカタログを開くか、「ファイル &gt; 新規カタログ」で新しいカタログを作成してください。</translation>
    </message>
    <message>
        <source>These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File &gt; Download...</source>
        <translation>これらの写真はメモリーカードに入っていて、カードに残ります。カードを空にすると失われます。ディスクにコピーするには、「ファイル &gt; ダウンロード...」を使ってください。</translation>
    </message>
    <message>
        <source>Select a folder containing photos that you want to import into a catalog.</source>
        <translation>カタログに読み込む写真が入っているフォルダーを選択してください。</translation>
    </message>
    <message>
        <source>Importing from </source>
        <translation>読み込み元: </translation>
    </message>
    <message>
        <source>Import cancelled</source>
        <translation>読み込みをキャンセルしました</translation>
    </message>
</context>
<context>
    <name>ImportManager</name>
    <message>
        <source>Import</source>
        <translation>読み込み</translation>
    </message>
    <message>
        <source>An import into the catalog %1 has failed: %2 of %3 files are missing.</source>
        <translation>カタログ%1への読み込みに失敗しました。%3ファイル中%2ファイルが不足しています。</translation>
    </message>
</context>
<context>
    <name>InputProfile</name>
    <message>
        <source>Custom Input Profile</source>
        <translation>カスタム入力プロファイル</translation>
    </message>
    <message>
        <source>Select a color profile.</source>
        <translation>カラープロファイルを選択してください。</translation>
    </message>
</context>
<context>
    <name>InputProfileWidget</name>
    <message>
        <source>Enable Camera Profile</source>
        <translation>カメラプロファイルを有効化</translation>
    </message>
    <message>
        <source>Disable Camera Profile</source>
        <translation>カメラプロファイルを無効化</translation>
    </message>
    <message>
        <source>Set Camera Profile: %1</source>
        <translation>カメラプロファイルを設定: %1</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>プロファイルを選択</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>カラープロファイル (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Unable to open file.</source>
        <translation>ファイルを開けません。</translation>
    </message>
    <message>
        <source>Unable to read the selected file (%1). Please check the file permissions.</source>
        <translation>選択したファイル(%1)を読み取れません。ファイルのアクセス権を確認してください。</translation>
    </message>
    <message>
        <source>Invalid ICC Profile.</source>
        <translation>無効なICCプロファイルです。</translation>
    </message>
    <message>
        <source>The selected profile is not a valid ICC profile.</source>
        <translation>選択したプロファイルは有効なICCプロファイルではありません。</translation>
    </message>
    <message>
        <source>Unable to copy profile.</source>
        <translation>プロファイルをコピーできません。</translation>
    </message>
    <message>
        <source>The profile could not be copied to the User Profiles folder:

 %1
Please check the file permissions.</source>
        <translation>プロファイルをユーザープロファイルフォルダーにコピーできませんでした:

 %1
ファイルのアクセス権を確認してください。</translation>
    </message>
</context>
<context>
    <name>JobNamePrompt</name>
    <message>
        <source>Reset job sequence</source>
        <translation>ジョブの連番をリセット</translation>
    </message>
    <message>
        <source>Select a Job Name</source>
        <translation>ジョブ名を選択</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>ジョブ名</translation>
    </message>
</context>
<context>
    <name>KeywordSets</name>
    <message>
        <source>Keyword Sets</source>
        <translation>キーワードセット</translation>
    </message>
</context>
<context>
    <name>KeywordSettingsWidget</name>
    <message>
        <source>Keywords, separated by commas</source>
        <translation>キーワード(コンマで区切る)</translation>
    </message>
    <message>
        <source>Green: only the photo that is shown has it. Red: some of the selected photos have it.</source>
        <translation>緑: 表示中の写真だけに付いています。赤: 選択した写真の一部に付いています。</translation>
    </message>
    <message>
        <source>Add/Remove MetaData</source>
        <translation>メタデータを追加/削除</translation>
    </message>
</context>
<context>
    <name>KeywordShortcuts</name>
    <message>
        <source>keyword shortcut</source>
        <translation>キーワードのショートカット</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>ショートカットを設定</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>既存のショートカットを置き換えますか?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>このショートカットはすでに%1に割り当てられています</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>置き換え</translation>
    </message>
</context>
<context>
    <name>Keywords</name>
    <message>
        <source>Keywords</source>
        <translation>キーワード</translation>
    </message>
</context>
<context>
    <name>LabelPopup</name>
    <message>
        <source>Label: </source>
        <translation>ラベル: </translation>
    </message>
    <message>
        <source>Set Label: </source>
        <translation>ラベルを設定: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>レッド</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>イエロー</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>ブルー</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>パープル</translation>
    </message>
</context>
<context>
    <name>LayerChooser</name>
    <message>
        <source>Select Current Layer</source>
        <translation>現在のレイヤーを選択</translation>
    </message>
    <message>
        <source>Main Layer</source>
        <translation>メインレイヤー</translation>
    </message>
</context>
<context>
    <name>LayerContextView</name>
    <message>
        <source>Opacity</source>
        <translation>不透明度</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>レイヤーの不透明度</translation>
    </message>
</context>
<context>
    <name>LensCorrection</name>
    <message>
        <source>Lens Correction</source>
        <translation>レンズ補正</translation>
    </message>
    <message>
        <source>Correct Distortion</source>
        <translation>歪曲収差を補正</translation>
    </message>
    <message>
        <source>Make</source>
        <translation>メーカー</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>モデル</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>レンズ</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>焦点距離</translation>
    </message>
    <message>
        <source> mm</source>
        <translation> mm</translation>
    </message>
    <message>
        <source>Take camera, lens and focal length from the file</source>
        <translation>カメラ、レンズ、焦点距離をファイルから取得</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>レンズを認識</translation>
    </message>
    <message>
        <source>For lenses without a profile: barrel to pincushion</source>
        <translation>プロファイルのないレンズ用: 樽型から糸巻き型まで</translation>
    </message>
    <message>
        <source>Distortion</source>
        <translation>歪曲収差</translation>
    </message>
    <message>
        <source>Enlarge the photo until no edge is empty</source>
        <translation>端に空白がなくなるまで写真を拡大</translation>
    </message>
    <message>
        <source>Fill the Frame</source>
        <translation>画面を満たす</translation>
    </message>
    <message>
        <source>Correct Color Fringes</source>
        <translation>フリンジを補正</translation>
    </message>
    <message>
        <source>Red / Cyan</source>
        <translation>レッド/シアン</translation>
    </message>
    <message>
        <source>Blue / Yellow</source>
        <translation>ブルー/イエロー</translation>
    </message>
</context>
<context>
    <name>LocalContrast</name>
    <message>
        <source>Local Contrast</source>
        <translation>ローカルコントラスト</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>強さ</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>半径</translation>
    </message>
</context>
<context>
    <name>LooseFilesAsset</name>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>カタログに追加できません。</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>ファイルを読み取れません。</translation>
    </message>
</context>
<context>
    <name>Metadata</name>
    <message>
        <source>Metadata</source>
        <translation>メタデータ</translation>
    </message>
</context>
<context>
    <name>MissingFile</name>
    <message>
        <source>The file isn&apos;t in its folder any more.</source>
        <translation>ファイルは元のフォルダーにありません。</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk.</source>
        <translation>ファイルが見つかりません。ファイルのあるディスクを接続してください。</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk or, if its folder was renamed or moved, choose &quot;Set Movable Paths...&quot; in the menu of the folder.</source>
        <translation>ファイルが見つかりません。ファイルのあるディスクを接続してください。フォルダーの名前や場所を変更した場合は、フォルダーのメニューから「移動可能なパスを設定...」を選んでください。</translation>
    </message>
</context>
<context>
    <name>MoveContainerCommand</name>
    <message>
        <source>Move Folder</source>
        <translation>フォルダーを移動</translation>
    </message>
    <message>
        <source>Are you sure you want to move the selected folder?</source>
        <translation>選択したフォルダーを移動しますか?</translation>
    </message>
    <message>
        <source>Moving a folder in your catalog will also move the associated files on your drive/computer.</source>
        <translation>カタログ内のフォルダーを移動すると、ドライブ/コンピューター上の関連ファイルも移動します。</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>移動</translation>
    </message>
    <message>
        <source>Cancelling move catalog folder</source>
        <translation>カタログフォルダーの移動をキャンセル中</translation>
    </message>
    <message>
        <source>Its photos are stored outside the catalog and stay where they are. Only their place in the catalog changes.</source>
        <translation>このフォルダーの写真はカタログの外にあり、元の場所に残ります。カタログ上の表示場所だけが変わります。</translation>
    </message>
    <message>
        <source>Unable to move the catalog folder</source>
        <translation>カタログフォルダーを移動できません</translation>
    </message>
</context>
<context>
    <name>MultiImageView</name>
    <message>
        <source>Image</source>
        <translation>画像</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>選択</translation>
    </message>
    <message numerus="yes">
        <source>and %n others...</source>
        <translation>
            <numerusform>他%n枚...</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamedSetModel</name>
    <message>
        <source>New Set</source>
        <translation>新規セット</translation>
    </message>
</context>
<context>
    <name>NewBatchSettingsDialog</name>
    <message>
        <source>Batch Settings</source>
        <translation>バッチ設定</translation>
    </message>
    <message>
        <source>Beside each photo</source>
        <translation>各写真と同じ場所</translation>
    </message>
    <message>
        <source>In one folder</source>
        <translation>1つのフォルダー</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>毎回確認</translation>
    </message>
    <message>
        <source>Ask once</source>
        <translation>1回だけ確認</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>名前</translation>
    </message>
    <message>
        <source>Destination</source>
        <translation>出力先</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>フォルダー</translation>
    </message>
    <message>
        <source>Image File</source>
        <translation>画像ファイル</translation>
    </message>
    <message>
        <source>Web Gallery</source>
        <translation>Webギャラリー</translation>
    </message>
    <message>
        <source>Copy of the Original</source>
        <translation>元のファイルのコピー</translation>
    </message>
    <message>
        <source>the photo&apos;s own folder</source>
        <translation>写真のあるフォルダー</translation>
    </message>
    <message>
        <source>proposed when asked</source>
        <translation>確認時に提示</translation>
    </message>
    <message>
        <source>Remove this output</source>
        <translation>この出力を削除</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>書き出し</translation>
    </message>
    <message>
        <source>Download</source>
        <translation>ダウンロード</translation>
    </message>
    <message>
        <source>Always the same folder</source>
        <translation>常に同じフォルダー</translation>
    </message>
    <message>
        <source>Photos from</source>
        <translation>写真の取得元</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>新規バッチ「%1」</translation>
    </message>
    <message>
        <source>new queue</source>
        <translation>新規バッチ</translation>
    </message>
</context>
<context>
    <name>NewSettingsLocationDialog</name>
    <message>
        <source>The folder &quot;%1&quot; cannot be created or written to. Please choose another one.</source>
        <translation>フォルダー「%1」を作成できないか、書き込めません。別のフォルダーを選択してください。</translation>
    </message>
    <message>
        <source>Choose Glintmark 2 settings location</source>
        <translation>Glintmark 2の設定の場所を選択</translation>
    </message>
    <message>
        <source>Choose default catalog location</source>
        <translation>デフォルトのカタログの場所を選択</translation>
    </message>
</context>
<context>
    <name>NewVersionCommand</name>
    <message>
        <source>New Version</source>
        <translation>新規バージョン</translation>
    </message>
</context>
<context>
    <name>NoiseRemoval</name>
    <message>
        <source>Noise Removal</source>
        <translation>ノイズ除去</translation>
    </message>
    <message>
        <source>Remove Noise</source>
        <translation>ノイズを除去</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>強さ</translation>
    </message>
    <message>
        <source>Keep Detail</source>
        <translation>ディテールを維持</translation>
    </message>
</context>
<context>
    <name>NxMFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>列</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>行</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>間隔</translation>
    </message>
    <message>
        <source>Best fit</source>
        <translation>自動調整</translation>
    </message>
</context>
<context>
    <name>OutputPage</name>
    <message>
        <source>Make this output</source>
        <translation>この出力を作成</translation>
    </message>
    <message>
        <source>the photo&apos;s name</source>
        <translation>写真の名前</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>ファイル名</translation>
    </message>
    <message>
        <source>Subfolder</source>
        <translation>サブフォルダー</translation>
    </message>
    <message>
        <source>Ask for the job name every time</source>
        <translation>ジョブ名を毎回確認</translation>
    </message>
    <message>
        <source>Replace existing files</source>
        <translation>既存のファイルを置き換え</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>プリセット...</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>プリセット</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>TIFF, 8 bits</source>
        <translation>TIFF、8ビット</translation>
    </message>
    <message>
        <source>TIFF, 16 bits</source>
        <translation>TIFF、16ビット</translation>
    </message>
    <message>
        <source>PNG, 8 bits</source>
        <translation>PNG、8ビット</translation>
    </message>
    <message>
        <source>PNG, 16 bits</source>
        <translation>PNG、16ビット</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>形式</translation>
    </message>
    <message>
        <source>Quality</source>
        <translation>画質</translation>
    </message>
    <message>
        <source>Embed</source>
        <translation>埋め込み</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>プロファイル</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>IPTC</source>
        <translation>IPTC</translation>
    </message>
    <message>
        <source>Copyright</source>
        <translation>著作権</translation>
    </message>
    <message>
        <source>Do not Resize</source>
        <translation>サイズ変更なし</translation>
    </message>
    <message>
        <source>Resize Width/Height</source>
        <translation>幅/高さでサイズ変更</translation>
    </message>
    <message>
        <source>Resize Long/Short</source>
        <translation>長辺/短辺でサイズ変更</translation>
    </message>
    <message>
        <source>any</source>
        <translation>任意</translation>
    </message>
    <message>
        <source>Do not enlarge</source>
        <translation>拡大しない</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>サイズ</translation>
    </message>
    <message>
        <source>Rendering</source>
        <translation>レンダリング</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>通常</translation>
    </message>
    <message>
        <source>Proof (half size)</source>
        <translation>ドラフト (1/2 サイズ)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>解像度</translation>
    </message>
    <message>
        <source>Sharpening...</source>
        <translation>シャープネス...</translation>
    </message>
    <message>
        <source>Open in...</source>
        <translation>アプリケーションで開く...</translation>
    </message>
    <message>
        <source>Afterwards</source>
        <translation>完了後</translation>
    </message>
    <message>
        <source>Thumbnails</source>
        <translation>サムネイル</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>プレビュー</translation>
    </message>
    <message>
        <source>Style</source>
        <translation>スタイル</translation>
    </message>
    <message>
        <source>Columns</source>
        <translation>列</translation>
    </message>
    <message>
        <source>Row</source>
        <translation>行</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>グリッド</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>タイトル</translation>
    </message>
    <message>
        <source>Heading</source>
        <translation>見出し</translation>
    </message>
    <message>
        <source>Show metadata</source>
        <translation>メタデータを表示</translation>
    </message>
    <message>
        <source>Metadata set</source>
        <translation>メタデータセット</translation>
    </message>
    <message>
        <source>Names under thumbnails</source>
        <translation>サムネイルの下に名前</translation>
    </message>
    <message>
        <source>Move instead of copying</source>
        <translation>コピーせずに移動</translation>
    </message>
    <message>
        <source>Import into a catalog</source>
        <translation>カタログに読み込み</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>毎回確認</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>カタログ</translation>
    </message>
    <message>
        <source>none</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Camera and exposure</source>
        <translation>カメラと露出</translation>
    </message>
</context>
<context>
    <name>OutputSharpeningDialog</name>
    <message>
        <source>Enable</source>
        <translation>有効</translation>
    </message>
    <message>
        <source>Output Sharpening</source>
        <translation>出力シャープネス</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>適用量</translation>
    </message>
    <message>
        <source>Unsharp Mask amount</source>
        <translation>アンシャープマスクの適用量</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>半径</translation>
    </message>
    <message>
        <source>Unsharp Mask radius</source>
        <translation>アンシャープマスクの半径</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>しきい値</translation>
    </message>
    <message>
        <source>Unsharp Mask threshold</source>
        <translation>アンシャープマスクのしきい値</translation>
    </message>
    <message>
        <source>Apply Output Sharpening</source>
        <translation>出力シャープネスを適用</translation>
    </message>
</context>
<context>
    <name>PageFormatWidget</name>
    <message>
        <source> mm</source>
        <translation> mm</translation>
    </message>
    <message>
        <source>Scale crop</source>
        <translation>拡大して切り取り</translation>
    </message>
    <message>
        <source>Scale reduce</source>
        <translation>縮小して収める</translation>
    </message>
</context>
<context>
    <name>PagePreview</name>
    <message>
        <source>This size doesn&apos;t fit on the paper.</source>
        <translation>このサイズは用紙に収まりません。</translation>
    </message>
</context>
<context>
    <name>PathField</name>
    <message>
        <source>Choose a folder</source>
        <translation>フォルダーを選択</translation>
    </message>
</context>
<context>
    <name>PerformancePreferencesWidget</name>
    <message>
        <source>For Thrill-Seekers Only</source>
        <translation>スリルを求める方専用</translation>
    </message>
    <message>
        <source>WARNING: Changing the default performance settings can result in poor performance and program instability. Only the default settings are tested and supported. Use at your own risk.</source>
        <translation>警告: パフォーマンスのデフォルト設定を変更すると、性能が低下したり、プログラムが不安定になったりすることがあります。テストおよびサポートの対象はデフォルト設定だけです。ご自身の責任で使用してください。</translation>
    </message>
    <message>
        <source>CPU Threads</source>
        <translation>CPUスレッド</translation>
    </message>
    <message>
        <source>Threads to use for CPU-intensive processing.</source>
        <translation>CPU負荷の高い処理に使うスレッド数。</translation>
    </message>
    <message>
        <source>Recommended Setting - the native number of threads supported by your CPU. Setting this too low will result in poor performance.</source>
        <translation>推奨設定 - CPUが対応する本来のスレッド数。小さくしすぎると性能が低下します。</translation>
    </message>
    <message>
        <source>I/O Threads</source>
        <translation>I/Oスレッド</translation>
    </message>
    <message>
        <source>Threads to use for disk-related processing.</source>
        <translation>ディスク関連の処理に使うスレッド数。</translation>
    </message>
    <message>
        <source>For classic hard drives only one I/O Thread is recommended. SSDs or high-performance RAIDs may see improved performance by increasing the number of I/O Threads (2-4).</source>
        <translation>従来のハードディスクでは、I/Oスレッドは1つだけにすることをお勧めします。SSDや高性能なRAIDでは、I/Oスレッドを増やす(2～4)と性能が向上することがあります。</translation>
    </message>
    <message>
        <source>Batch Items in Flight</source>
        <translation>バッチの同時処理数</translation>
    </message>
    <message>
        <source>Images to process at once for batch operations.</source>
        <translation>バッチ処理で同時に処理する画像の数。</translation>
    </message>
    <message>
        <source>Increasing this will use more memory and may result in poor performance.</source>
        <translation>増やすとメモリの使用量が増え、性能が低下することがあります。</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>すべてリセット</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>変更を適用するには、アプリケーションを再起動してください。</translation>
    </message>
    <message>
        <source>Reset to Default</source>
        <translation>デフォルトにリセット</translation>
    </message>
</context>
<context>
    <name>PhotoActions</name>
    <message>
        <source>Glintmark Warning</source>
        <translation>Glintmarkの警告</translation>
    </message>
    <message>
        <source>The new version command cannot process selections from multiple catalogs.</source>
        <translation>新規バージョンコマンドでは、複数のカタログにまたがる選択項目を処理できません。</translation>
    </message>
    <message>
        <source>Stacks can&apos;t contain versions from multiple catalogs.</source>
        <translation>スタックには、複数のカタログのバージョンを入れられません。</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) and %2 derived Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;マスターバージョン%1個と派生バージョン%2個が選択されています。&lt;/p&gt;</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;マスターバージョン%1個が選択されています。&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Confirm Removal of Master Versions</source>
        <translation>マスターバージョンの削除の確認</translation>
    </message>
    <message>
        <source>Recycle Bin</source>
        <translation>ごみ箱</translation>
    </message>
    <message>
        <source>This will delete and move the selected Master Files to your computer&apos;s %1, and will remove all of the versions derived from the selected master versions.</source>
        <translation>選択したマスターファイルを削除してコンピューターの%1に移動し、選択したマスターバージョンから派生したすべてのバージョンを削除します。</translation>
    </message>
    <message>
        <source>Delete Master Files</source>
        <translation>マスターファイルを削除</translation>
    </message>
    <message>
        <source>Move Master Files to Trash
Delete the Master File and move it to your computer&apos;s %1.  You could be deleting your only copy of the file.</source>
        <translation>マスターファイルをごみ箱に移動
マスターファイルを削除し、コンピューターの%1に移動します。そのファイルが唯一のコピーである可能性があります。</translation>
    </message>
    <message>
        <source>This will remove all of the versions derived from the master version, even if they are in a different folder.</source>
        <translation>別のフォルダーにある場合でも、マスターバージョンから派生したすべてのバージョンが削除されます。</translation>
    </message>
    <message>
        <source>Remove Versions</source>
        <translation>バージョンを削除</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Glintmark XMPファイルを書き込み</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>標準XMPファイルを書き込み</translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> 失敗</translation>
    </message>
    <message>
        <source>Merging Metadata...</source>
        <translation>メタデータを統合中...</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>外部メタデータを統合</translation>
    </message>
    <message>
        <source>Processing %1 of %2.</source>
        <translation>%2件中%1件目を処理中。</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>マスターファイルの場所を表示</translation>
    </message>
    <message>
        <source>The folder can&apos;t be shown: %1</source>
        <translation>フォルダーを表示できません: %1</translation>
    </message>
    <message>
        <source>Importing selected files</source>
        <translation>選択したファイルを読み込み中</translation>
    </message>
    <message>
        <source>Import files cancelled</source>
        <translation>ファイルの読み込みをキャンセルしました</translation>
    </message>
    <message>
        <source>Another photo has its name now.</source>
        <translation>現在、別の写真がこの名前を使っています。</translation>
    </message>
</context>
<context>
    <name>PictureTools</name>
    <message>
        <source>Cropping</source>
        <translation>トリミング</translation>
    </message>
    <message>
        <source>Remove Red Eyes</source>
        <translation>赤目を補正</translation>
    </message>
</context>
<context>
    <name>PluginCommands</name>
    <message>
        <source>Install Plugin</source>
        <translation>プラグインをインストール</translation>
    </message>
    <message>
        <source>Glintmark 2 Plugin Archive (*.gmzplug)</source>
        <translation>Glintmark 2 プラグインアーカイブ (*.gmzplug)</translation>
    </message>
</context>
<context>
    <name>PluginFileData</name>
    <message>
        <source>Plugin bundle does not exist: %1</source>
        <translation>プラグインバンドルがありません: %1</translation>
    </message>
    <message>
        <source>Unable to delete Info.gmpxml file: %1</source>
        <translation>Info.gmpxmlファイルを削除できません: %1</translation>
    </message>
    <message>
        <source>Unable to delete %1</source>
        <translation>%1を削除できません</translation>
    </message>
</context>
<context>
    <name>PluginManager</name>
    <message>
        <source>Plugin &quot;%1&quot; was successfully installed.

</source>
        <translation>プラグイン「%1」をインストールしました。

</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>今すぐ再起動</translation>
    </message>
    <message>
        <source>Restart Later</source>
        <translation>後で再起動</translation>
    </message>
    <message>
        <source>Plugin Successfully Installed</source>
        <translation>プラグインのインストール完了</translation>
    </message>
    <message>
        <source>Restart the application to apply the plugin changes. Restart now?</source>
        <translation>プラグインの変更を適用するには、アプリケーションを再起動してください。今すぐ再起動しますか?</translation>
    </message>
    <message>
        <source>Error opening plugin archive: %1</source>
        <translation>プラグインのアーカイブを開くときのエラー: %1</translation>
    </message>
    <message>
        <source>Error reading plugin manifest file from archive.</source>
        <translation>アーカイブからプラグインのマニフェストファイルを読み取るときにエラーが発生しました。</translation>
    </message>
    <message>
        <source>Plugin was not packaged properly as a bundle.</source>
        <translation>プラグインがバンドルとして正しくパッケージされていません。</translation>
    </message>
    <message>
        <source>Install plugin: %1?</source>
        <translation>プラグインをインストールしますか: %1?</translation>
    </message>
    <message>
        <source>Install</source>
        <translation>インストール</translation>
    </message>
    <message>
        <source>Replace damaged plugin: %1?</source>
        <translation>壊れたプラグインを置き換えますか: %1?</translation>
    </message>
    <message>
        <source>There appears to be an existing plugin that is damaged. Do you want to replace it?

</source>
        <translation>壊れているプラグインがすでにあるようです。置き換えますか?

</translation>
    </message>
    <message>
        <source>All existing files will be deleted in %1

.</source>
        <translation>%1にある既存のファイルはすべて削除されます。

</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>置き換え</translation>
    </message>
    <message>
        <source>Replace existing plugin: %1?</source>
        <translation>既存のプラグインを置き換えますか: %1?</translation>
    </message>
    <message>
        <source>The same or newer version (%1) of this plugin is already installed. </source>
        <translation>このプラグインと同じか、より新しいバージョン(%1)がすでにインストールされています。 </translation>
    </message>
    <message>
        <source>Do you want to replace the current version with this one (%1)?

</source>
        <translation>現在のバージョンをこのバージョン(%1)で置き換えますか?

</translation>
    </message>
    <message>
        <source>Would you like to upgrade the %1 plugin (%2) to version %3?

</source>
        <translation>プラグイン%1(%2)をバージョン%3にアップグレードしますか?

</translation>
    </message>
    <message>
        <source>Upgrade existing plugin: %1?</source>
        <translation>既存のプラグインをアップグレードしますか: %1?</translation>
    </message>
    <message>
        <source>Upgrade</source>
        <translation>アップグレード</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>The selected plugin is not supported on this platform.</source>
        <translation>選択したプラグインはこのプラットフォームに対応していません。</translation>
    </message>
    <message>
        <source>Plugin was packaged with an unsupported SDK: %1. The plugin should be built and packaged with the current SDK.</source>
        <translation>プラグインは、対応していないSDKでパッケージされています: %1。現在のSDKでビルドし、パッケージする必要があります。</translation>
    </message>
    <message>
        <source>Unable to extract plugin files to %1</source>
        <translation>プラグインのファイルを%1に展開できません</translation>
    </message>
    <message>
        <source>Unable to uninstall existing plugin: %1
	%2</source>
        <translation>既存のプラグインをアンインストールできません: %1
	%2</translation>
    </message>
    <message>
        <source>There was an error installing the plugin:</source>
        <translation>プラグインのインストール中にエラーが発生しました:</translation>
    </message>
    <message>
        <source>Please contact the plugin author</source>
        <translation>プラグインの作成者にお問い合わせください</translation>
    </message>
</context>
<context>
    <name>PreferencePane</name>
    <message>
        <source>&lt;b&gt;*Restart the application to apply the changes.&lt;/b&gt;</source>
        <translation>&lt;b&gt;*変更を適用するには、アプリケーションを再起動してください。&lt;/b&gt;</translation>
    </message>
</context>
<context>
    <name>PreferencesDialog</name>
    <message>
        <source>General</source>
        <translation>一般</translation>
    </message>
    <message>
        <source>Display</source>
        <translation>表示</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>カラーマネジメント</translation>
    </message>
    <message>
        <source>Import &amp; Cache</source>
        <translation>読み込みとキャッシュ</translation>
    </message>
    <message>
        <source>Renaming</source>
        <translation>名前の変更</translation>
    </message>
    <message>
        <source>Sequences</source>
        <translation>連番</translation>
    </message>
    <message>
        <source>Keyboard</source>
        <translation>キーボード</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>ソフトプルーフ</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>コピーセット</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>デフォルト設定</translation>
    </message>
    <message>
        <source>Cropping</source>
        <translation>トリミング</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>外部エディター</translation>
    </message>
    <message>
        <source>Performance</source>
        <translation>パフォーマンス</translation>
    </message>
    <message>
        <source>Development</source>
        <translation>開発</translation>
    </message>
    <message>
        <source>Preferences</source>
        <translation>環境設定</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>ハードウェアアクセラレーション</translation>
    </message>
</context>
<context>
    <name>PresetList</name>
    <message>
        <source>Add Preset</source>
        <translation>プリセットを追加</translation>
    </message>
    <message>
        <source>Remove Selected Preset</source>
        <translation>選択したプリセットを削除</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>プリセット</translation>
    </message>
</context>
<context>
    <name>Presets</name>
    <message>
        <source>Presets</source>
        <translation>プリセット</translation>
    </message>
</context>
<context>
    <name>PrintControllerAsset</name>
    <message>
        <source>Print batch &quot;%1&quot; complete.</source>
        <translation>印刷バッチ「%1」が完了しました。</translation>
    </message>
    <message>
        <source>%1 was not printed</source>
        <translation>%1は印刷されませんでした</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>次の写真は読み取れません:</translation>
    </message>
</context>
<context>
    <name>PrintKind</name>
    <message>
        <source>Printing</source>
        <translation>印刷</translation>
    </message>
    <message>
        <source>new batch</source>
        <translation>新規バッチ</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>新規バッチ「%1」</translation>
    </message>
    <message>
        <source>The print batch could not be deleted because it contains items.</source>
        <translation>項目が含まれているため、印刷バッチを削除できませんでした。</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this print batch?</source>
        <translation>この印刷バッチを削除しますか?</translation>
    </message>
</context>
<context>
    <name>PrintQueue</name>
    <message>
        <source>The print batch %1 can&apos;t be used: it isn&apos;t a print batch file.</source>
        <translation>印刷バッチ「%1」を使用できません: 印刷バッチのファイルではありません。</translation>
    </message>
    <message>
        <source>The print batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>印刷バッチ「%1」を使用できません: このプログラムの新しいバージョンで書き込まれています。</translation>
    </message>
</context>
<context>
    <name>PrintQueueDialog</name>
    <message>
        <source>Print</source>
        <translation>印刷</translation>
    </message>
    <message>
        <source>Pause</source>
        <translation>一時停止</translation>
    </message>
    <message>
        <source>Remove</source>
        <translation>削除</translation>
    </message>
    <message>
        <source>Print Settings</source>
        <translation>印刷設定</translation>
    </message>
    <message>
        <source>Print Settings - %1</source>
        <translation>印刷設定 - %1</translation>
    </message>
    <message>
        <source>Page %1 of %2</source>
        <translation>%1/%2ページ</translation>
    </message>
    <message>
        <source>Contact Sheet</source>
        <translation>コンタクトシート</translation>
    </message>
    <message>
        <source>Rows by Columns</source>
        <translation>行 x 列</translation>
    </message>
    <message>
        <source>Fixed Size</source>
        <translation>固定サイズ</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>カスタム</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>ページ</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>横向き</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>左</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>上</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>右</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>下</translation>
    </message>
    <message>
        <source>Paper</source>
        <translation>用紙</translation>
    </message>
    <message>
        <source>Margins (mm)</source>
        <translation>余白 (mm)</translation>
    </message>
    <message>
        <source>PDF File</source>
        <translation>PDFファイル</translation>
    </message>
    <message>
        <source>Properties...</source>
        <translation>プロパティ...</translation>
    </message>
    <message>
        <source>Print to File</source>
        <translation>ファイルに印刷</translation>
    </message>
    <message>
        <source>PDF files (*.pdf)</source>
        <translation>PDFファイル (*.pdf)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>プリセット...</translation>
    </message>
    <message>
        <source>Print each page as soon as it is full</source>
        <translation>ページが埋まり次第印刷</translation>
    </message>
    <message>
        <source>Printer</source>
        <translation>プリンター</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>解像度</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>プロファイル</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>プリセット</translation>
    </message>
    <message>
        <source>Batched</source>
        <translation>バッチ待機中</translation>
    </message>
    <message>
        <source>Ready to print</source>
        <translation>印刷準備完了</translation>
    </message>
    <message>
        <source>printing</source>
        <translation>印刷中</translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>再開</translation>
    </message>
    <message>
        <source>Printed:</source>
        <translation>印刷しました:</translation>
    </message>
</context>
<context>
    <name>ProfileChooser</name>
    <message>
        <source>Glintmark 2 only supports RGB color profiles.</source>
        <translation>Glintmark 2が対応しているのはRGBカラープロファイルだけです。</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>Problems opening lens profiles</source>
        <translation>レンズプロファイルを開くときの問題</translation>
    </message>
    <message>
        <source>Glintmark 2 is already running</source>
        <translation>Glintmark 2はすでに起動しています</translation>
    </message>
    <message>
        <source>Changes Not Saved</source>
        <translation>変更は保存されていません</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved: their catalog is damaged, and the XMP files next to them can&apos;t be written. Please check that the disk with the photos is connected, not full and not write-protected.</source>
        <translation>写真に加えた最新の変更を保存できません。カタログが破損しており、写真と同じ場所のXMPファイルにも書き込めません。写真のあるディスクが接続されているか、いっぱいでないか、書き込み禁止でないか確認してください。</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved. Please check that the disk with their catalog is connected and not full.</source>
        <translation>写真に加えた最新の変更を保存できません。カタログのあるディスクが接続されているか、いっぱいでないか確認してください。</translation>
    </message>
    <message>
        <source>Discard Changes</source>
        <translation>変更を破棄</translation>
    </message>
    <message>
        <source>Unsupported Hardware</source>
        <translation>対応していないハードウェア</translation>
    </message>
    <message>
        <source>Glintmark 2 requires a CPU with %1 support.  This machine does not feature a compatible CPU.</source>
        <translation>Glintmark 2には%1に対応したCPUが必要です。このコンピューターには互換性のあるCPUが搭載されていません。</translation>
    </message>
    <message>
        <source>Ready</source>
        <translation>準備完了</translation>
    </message>
    <message>
        <source>Initializing</source>
        <translation>初期化中</translation>
    </message>
    <message>
        <source>Starting Catalog Manager</source>
        <translation>カタログマネージャーを起動中</translation>
    </message>
    <message>
        <source>Creating main window</source>
        <translation>メインウィンドウを作成中</translation>
    </message>
    <message>
        <source>The file is write-protected.</source>
        <translation>ファイルが書き込み禁止になっています。</translation>
    </message>
    <message>
        <source>%1 was changed by another program. It is kept as %2.</source>
        <translation>%1は別のプログラムで変更されました。%2として保存されています。</translation>
    </message>
    <message>
        <source>Unable to write XMP %1: %2</source>
        <translation>XMP %1を書き込めません: %2</translation>
    </message>
    <message>
        <source>RAW</source>
        <translation>RAW</translation>
    </message>
    <message>
        <source>All supported image types ( </source>
        <translation>対応するすべての画像形式 ( </translation>
    </message>
    <message>
        <source>The file can&apos;t be opened.</source>
        <translation>ファイルを開けません。</translation>
    </message>
    <message>
        <source>The file isn&apos;t a JPEG, or it is damaged.</source>
        <translation>ファイルがJPEGではないか、壊れています。</translation>
    </message>
    <message>
        <source>JPEG files with %1 color channels aren&apos;t supported.</source>
        <translation>カラーチャンネルが%1つのJPEGファイルには対応していません。</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>This kind of raw file isn&apos;t supported.</source>
        <translation>この種類のRAWファイルには対応していません。</translation>
    </message>
    <message>
        <source>The file can&apos;t be developed: %1</source>
        <translation>ファイルを現像できません: %1</translation>
    </message>
    <message>
        <source>Pictures of %1 x %2 pixels aren&apos;t supported.</source>
        <translation>%1 x %2ピクセルの画像には対応していません。</translation>
    </message>
    <message>
        <source>TIFF files with compression %1 aren&apos;t supported.</source>
        <translation>圧縮方式%1のTIFFファイルには対応していません。</translation>
    </message>
    <message>
        <source>Only TIFF files with 8 or 16 bits per channel are supported; this one has %1.</source>
        <translation>対応しているTIFFファイルは各チャンネル8ビットまたは16ビットです。このファイルは%1ビットです。</translation>
    </message>
    <message>
        <source>Only TIFF files with three channels (red, green and blue) are supported.</source>
        <translation>対応しているTIFFファイルは、レッド、グリーン、ブルーの3チャンネルのものです。</translation>
    </message>
    <message>
        <source>Tiled TIFF files aren&apos;t supported.</source>
        <translation>タイル形式のTIFFファイルには対応していません。</translation>
    </message>
    <message>
        <source>The file isn&apos;t a TIFF, or it is damaged.</source>
        <translation>ファイルがTIFFではないか、壊れています。</translation>
    </message>
    <message>
        <source>The file is damaged: it ends before the end of the image.</source>
        <translation>ファイルが壊れています。画像の途中で終わっています。</translation>
    </message>
    <message>
        <source>TIFF</source>
        <translation>TIFF</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>ディスクがいっぱいです</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Changes to the photo that is shown are kept in memory and saved as soon as there is space. Until then, nothing else can be changed there.</source>
        <translation>%1があるディスクがいっぱいです。表示中の写真への変更はメモリに保持され、空き容量ができ次第保存されます。それまで、そこにあるほかのものは変更できません。</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>使用中のカタログ</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) is currently being used by another copy of Glintmark 2 %4 and cannot be opened.  If you know that the other station no longer requires this catalog, you can manually remove the following lock file:
%5.</source>
        <translation>カタログ%1(%2:%3)は、別のGlintmark 2(%4)で使用中のため開けません。そのコンピューターでカタログがもう必要ないことが確かな場合は、次のロックファイルを手動で削除できます:
%5</translation>
    </message>
    <message>
        <source>Catalog Unavailable</source>
        <translation>カタログを使用できません</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) cannot be locked and will not be opened.</source>
        <translation>カタログ%1(%2:%3)をロックできないため、開きません。</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>プレビュー</translation>
    </message>
    <message>
        <source>Creating previews</source>
        <translation>プレビューを作成中</translation>
    </message>
    <message>
        <source>Catalog Update</source>
        <translation>カタログの更新</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) needs to be updated. The catalog will not be available until the update is performed. Update now?</source>
        <translation>カタログ「%1」(%2)は更新が必要です。更新するまで、このカタログは使用できません。今すぐ更新しますか?</translation>
    </message>
    <message>
        <source>Scheduled cache cleaning</source>
        <translation>キャッシュの定期クリーニング</translation>
    </message>
    <message>
        <source>Updated Catalog</source>
        <translation>更新済みのカタログ</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) was last used by a newer version of Glintmark.  The updated catalog cannot be opened with this version of Glintmark.</source>
        <translation>カタログ「%1」(%2)は、最後に新しいバージョンのGlintmarkで使用されました。更新されたカタログは、このバージョンのGlintmarkでは開けません。</translation>
    </message>
    <message>
        <source>Incompatible Catalog</source>
        <translation>互換性のないカタログ</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) is not compatible with this version and will not be opened.</source>
        <translation>カタログ「%1」(%2)はこのバージョンと互換性がないため、開きません。</translation>
    </message>
    <message>
        <source>Ctrl+Z</source>
        <translation>Ctrl+Z</translation>
    </message>
    <message>
        <source>Ctrl+Y</source>
        <translation>Ctrl+Y</translation>
    </message>
    <message>
        <source>DNG RAW files ( *.dng *.DNG )</source>
        <translation>DNG RAWファイル ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>Fuji RAWファイル ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>Kodak RAWファイル ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>Minolta RAWファイル ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>Panasonic RAWファイル ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>Panasonic RAWファイル ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>Samsung RAWファイル ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>一般的なTIFFファイル( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>一般的なJPEGファイル( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>Sony RAWファイル ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>Pentax/Samsung RAWファイル ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>Sony RAWファイル ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>Olympus RAWファイル ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>Canon RAWファイル ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>Canon RAWファイル ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>Nikon RAWファイル ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Invalid image size</source>
        <translation>無効な画像サイズ</translation>
    </message>
    <message>
        <source>Filename</source>
        <translation>ファイル名</translation>
    </message>
    <message>
        <source>Full Filename</source>
        <translation>完全なファイル名</translation>
    </message>
    <message>
        <source>Misc</source>
        <translation>その他</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>IPTC</source>
        <translation>IPTC</translation>
    </message>
    <message>
        <source>GPS</source>
        <translation>GPS</translation>
    </message>
    <message>
        <source>Make</source>
        <translation>メーカー</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>モデル</translation>
    </message>
    <message>
        <source>File Type</source>
        <translation>ファイルの種類</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>幅</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>高さ</translation>
    </message>
    <message>
        <source>Date Time</source>
        <translation>日時</translation>
    </message>
    <message>
        <source>Original Date Time</source>
        <translation>撮影日時</translation>
    </message>
    <message>
        <source>Digitized Date Time</source>
        <translation>デジタル化日時</translation>
    </message>
    <message>
        <source>Copyright</source>
        <translation>著作権</translation>
    </message>
    <message>
        <source>Description</source>
        <translation>説明</translation>
    </message>
    <message>
        <source>Software</source>
        <translation>ソフトウェア</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>フラッシュ</translation>
    </message>
    <message>
        <source>Resolution Unit</source>
        <translation>解像度の単位</translation>
    </message>
    <message>
        <source>Orientation</source>
        <translation>向き</translation>
    </message>
    <message>
        <source>X-Resolution</source>
        <translation>水平解像度</translation>
    </message>
    <message>
        <source>Y-Resolution</source>
        <translation>垂直解像度</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>シャッタースピード</translation>
    </message>
    <message>
        <source>Shutter Speed Value</source>
        <translation>シャッタースピード値</translation>
    </message>
    <message>
        <source>Aperture</source>
        <translation>絞り</translation>
    </message>
    <message>
        <source>Aperture Value</source>
        <translation>絞り値</translation>
    </message>
    <message>
        <source>Max Aperture</source>
        <translation>開放絞り</translation>
    </message>
    <message>
        <source>Max Aperture Value</source>
        <translation>開放絞り値</translation>
    </message>
    <message>
        <source>Exposure Bias</source>
        <translation>露出補正値</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>焦点距離</translation>
    </message>
    <message>
        <source>Exposure Index</source>
        <translation>露出指数</translation>
    </message>
    <message>
        <source>Light Source</source>
        <translation>光源</translation>
    </message>
    <message>
        <source>Brightness Value</source>
        <translation>輝度値</translation>
    </message>
    <message>
        <source>Sense Method</source>
        <translation>センサー方式</translation>
    </message>
    <message>
        <source>Scene Type</source>
        <translation>シーンタイプ</translation>
    </message>
    <message>
        <source>Scene Capture Type</source>
        <translation>シーン撮影タイプ</translation>
    </message>
    <message>
        <source>Exposure Mode</source>
        <translation>露出モード</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>ホワイトバランス</translation>
    </message>
    <message>
        <source>35 mm Focal Length</source>
        <translation>35mm換算焦点距離</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>コントラスト</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>彩度</translation>
    </message>
    <message>
        <source>Subject Distance</source>
        <translation>被写体距離</translation>
    </message>
    <message>
        <source>AF Mode</source>
        <translation>AFモード</translation>
    </message>
    <message>
        <source>Flash Mode</source>
        <translation>フラッシュモード</translation>
    </message>
    <message>
        <source>Macro</source>
        <translation>マクロ</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>測光モード</translation>
    </message>
    <message>
        <source>Sharpening</source>
        <translation>シャープネス</translation>
    </message>
    <message>
        <source>Color Mode</source>
        <translation>カラーモード</translation>
    </message>
    <message>
        <source>Flash Type</source>
        <translation>フラッシュの種類</translation>
    </message>
    <message>
        <source>Max Focal Length</source>
        <translation>最長焦点距離</translation>
    </message>
    <message>
        <source>Min Focal Length</source>
        <translation>最短焦点距離</translation>
    </message>
    <message>
        <source>ISO Rating</source>
        <translation>ISO感度</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>レンズ</translation>
    </message>
    <message>
        <source>Lens ID</source>
        <translation>レンズID</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>ホワイトバランスモード</translation>
    </message>
    <message>
        <source>Tone</source>
        <translation>トーン</translation>
    </message>
    <message>
        <source>Focal Length Unit</source>
        <translation>焦点距離の単位</translation>
    </message>
    <message>
        <source>Focal X Res</source>
        <translation>焦点面X解像度</translation>
    </message>
    <message>
        <source>Focal X Res Rational</source>
        <translation>焦点面X解像度(分数)</translation>
    </message>
    <message>
        <source>Focal Y Res</source>
        <translation>焦点面Y解像度</translation>
    </message>
    <message>
        <source>Focal Y Res Rational</source>
        <translation>焦点面Y解像度(分数)</translation>
    </message>
    <message>
        <source>Jpeg Offset</source>
        <translation>JPEGオフセット</translation>
    </message>
    <message>
        <source>Jpeg Length</source>
        <translation>JPEGの長さ</translation>
    </message>
    <message>
        <source>Bit Depth</source>
        <translation>ビット深度</translation>
    </message>
    <message>
        <source>Compression</source>
        <translation>圧縮</translation>
    </message>
    <message>
        <source>Sub Second Time</source>
        <translation>秒の小数部</translation>
    </message>
    <message>
        <source>Sub Second Time Original</source>
        <translation>撮影時刻の秒の小数部</translation>
    </message>
    <message>
        <source>Sub Second Time Digitized</source>
        <translation>デジタル化時刻の秒の小数部</translation>
    </message>
    <message>
        <source>EXIF Width</source>
        <translation>EXIFの幅</translation>
    </message>
    <message>
        <source>EXIF Height</source>
        <translation>EXIFの高さ</translation>
    </message>
    <message>
        <source>GPS Version</source>
        <translation>GPSバージョン</translation>
    </message>
    <message>
        <source>GPS Latitude Ref</source>
        <translation>GPS緯度基準</translation>
    </message>
    <message>
        <source>GPS Latitude</source>
        <translation>GPS緯度</translation>
    </message>
    <message>
        <source>GPS Longitude Ref</source>
        <translation>GPS経度基準</translation>
    </message>
    <message>
        <source>GPS Longitude</source>
        <translation>GPS経度</translation>
    </message>
    <message>
        <source>GPS Altitude Ref</source>
        <translation>GPS高度基準</translation>
    </message>
    <message>
        <source>GPS Altitude</source>
        <translation>GPS高度</translation>
    </message>
    <message>
        <source>GPS Time</source>
        <translation>GPS時刻</translation>
    </message>
    <message>
        <source>GPS Timestamp from EXIF</source>
        <translation>EXIFのGPSタイムスタンプ</translation>
    </message>
    <message>
        <source>GPS Satellites</source>
        <translation>GPS衛星</translation>
    </message>
    <message>
        <source>GPS Status</source>
        <translation>GPSステータス</translation>
    </message>
    <message>
        <source>GPS Measure Mode</source>
        <translation>GPS測位モード</translation>
    </message>
    <message>
        <source>GPS Date</source>
        <translation>GPS日付</translation>
    </message>
    <message>
        <source>GPS Geodetic Survey Data</source>
        <translation>GPS測地系</translation>
    </message>
    <message>
        <source>Name of the GPS Area</source>
        <translation>GPSエリア名</translation>
    </message>
    <message>
        <source>Name of the method used for detecting location</source>
        <translation>位置の検出方法の名称</translation>
    </message>
    <message>
        <source>nogroup</source>
        <translation>nogroup</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>カラーマネジメント</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>露出</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>回転</translation>
    </message>
    <message>
        <source>Noise Reduction</source>
        <translation>ノイズ低減</translation>
    </message>
    <message>
        <source>Noise Removal</source>
        <translation>ノイズ除去</translation>
    </message>
    <message>
        <source>Color Balance</source>
        <translation>カラーバランス</translation>
    </message>
    <message>
        <source>Layers</source>
        <translation>レイヤー</translation>
    </message>
    <message>
        <source>Selective Color</source>
        <translation>特定色域</translation>
    </message>
    <message>
        <source>Curves</source>
        <translation>カーブ</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>トリミング</translation>
    </message>
    <message>
        <source>Lens Correction</source>
        <translation>レンズ補正</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>左右反転</translation>
    </message>
    <message>
        <source>RAW Noise</source>
        <translation>RAWノイズ</translation>
    </message>
    <message>
        <source>Local Contrast</source>
        <translation>ローカルコントラスト</translation>
    </message>
    <message>
        <source>Color Profiling</source>
        <translation>カラープロファイル作成</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>赤目</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>メタデータ</translation>
    </message>
    <message>
        <source>optionchanged</source>
        <translation>optionchanged</translation>
    </message>
    <message>
        <source>hasSettings</source>
        <translation>hasSettings</translation>
    </message>
    <message>
        <source>metaDirty</source>
        <translation>metaDirty</translation>
    </message>
    <message>
        <source>version</source>
        <translation>バージョン</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>バージョン</translation>
    </message>
    <message>
        <source>Color Management Mode</source>
        <translation>カラーマネジメントモード</translation>
    </message>
    <message>
        <source>Color Management Mode:&lt;br&gt;None = Linear&lt;br&gt;ICC Profiled mode = ICC Working space proofed per your monitor profile(Recommended)</source>
        <translation>カラーマネジメントモード:&lt;br&gt;なし = リニア&lt;br&gt;ICCプロファイルモード = ICC作業用色空間をモニタープロファイルに合わせて表示(推奨)</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>作業用色空間</translation>
    </message>
    <message>
        <source>Color space used internally.&lt;br&gt; Images will be tagged and saved in this color space.</source>
        <translation>内部で使用する色空間。&lt;br&gt; 画像にはこの色空間のタグが付き、この色空間で保存されます。</translation>
    </message>
    <message>
        <source>Enable Auto White Balance</source>
        <translation>オートホワイトバランスを有効化</translation>
    </message>
    <message>
        <source>Enable alternate white balance</source>
        <translation>代替ホワイトバランスを有効化</translation>
    </message>
    <message>
        <source>White Balance Preset</source>
        <translation>ホワイトバランスプリセット</translation>
    </message>
    <message>
        <source>Alternate white balance setting</source>
        <translation>代替ホワイトバランスの設定</translation>
    </message>
    <message>
        <source>Auto-Level</source>
        <translation>自動レベル</translation>
    </message>
    <message>
        <source>Autoleveling</source>
        <translation>自動レベル補正</translation>
    </message>
    <message>
        <source>Auto-Level Shadow Value</source>
        <translation>自動レベルのシャドウ値</translation>
    </message>
    <message>
        <source>Shadow clip percentage</source>
        <translation>シャドウをクリップする割合</translation>
    </message>
    <message>
        <source>Auto-Level Highlight Value</source>
        <translation>自動レベルのハイライト値</translation>
    </message>
    <message>
        <source>Highlight clip percentage</source>
        <translation>ハイライトをクリップする割合</translation>
    </message>
    <message>
        <source>Exposure Adjustment</source>
        <translation>露出調整</translation>
    </message>
    <message>
        <source>Exposure Value</source>
        <translation>露出値</translation>
    </message>
    <message>
        <source>Highlight Recovery Value</source>
        <translation>ハイライト復元値</translation>
    </message>
    <message>
        <source>Highlight Recovery value</source>
        <translation>ハイライト復元値</translation>
    </message>
    <message>
        <source>Highlight Recovery Threshold</source>
        <translation>ハイライト復元のしきい値</translation>
    </message>
    <message>
        <source>Highlight recovery threshold&lt;br&gt;Adjust HR algorithm to account for camera variance.</source>
        <translation>ハイライト復元のしきい値&lt;br&gt;カメラによる違いに合わせてハイライト復元の処理を調整します。</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>ブラックポイント</translation>
    </message>
    <message>
        <source>Fill Light Value</source>
        <translation>補助光の値</translation>
    </message>
    <message>
        <source>Strength of the fill light</source>
        <translation>補助光の強さ</translation>
    </message>
    <message>
        <source>Fill Light Range</source>
        <translation>補助光範囲</translation>
    </message>
    <message>
        <source>Range of the effect of the fill light.</source>
        <translation>補助光の効果が及ぶ範囲。</translation>
    </message>
    <message>
        <source>Auto Rotate</source>
        <translation>自動回転</translation>
    </message>
    <message>
        <source>Image Rotation</source>
        <translation>画像の回転</translation>
    </message>
    <message>
        <source>Rotate Angle</source>
        <translation>回転角度</translation>
    </message>
    <message>
        <source>Free Rotation</source>
        <translation>自由回転</translation>
    </message>
    <message>
        <source>Sensitivity</source>
        <translation>感度</translation>
    </message>
    <message>
        <source>Determines the threshold for sharpening edges</source>
        <translation>輪郭をシャープにするしきい値を決定します</translation>
    </message>
    <message>
        <source>Sharpening Level</source>
        <translation>シャープネスのレベル</translation>
    </message>
    <message>
        <source>Amount of sharpening</source>
        <translation>シャープネスの適用量</translation>
    </message>
    <message>
        <source>Perform image sharpening</source>
        <translation>画像にシャープネスを適用</translation>
    </message>
    <message>
        <source>Enable Noise Reduction</source>
        <translation>ノイズ低減を有効化</translation>
    </message>
    <message>
        <source>Auto Profile</source>
        <translation>自動プロファイル</translation>
    </message>
    <message>
        <source>Automatically create a profile for the image.&lt;br&gt;The profile is NOT saved.</source>
        <translation>画像のプロファイルを自動作成します。&lt;br&gt;プロファイルは保存されません。</translation>
    </message>
    <message>
        <source>Profile Name</source>
        <translation>プロファイル名</translation>
    </message>
    <message>
        <source>Name of the noise profile to use (if Auto Profile is off).</source>
        <translation>使用するノイズプロファイルの名前(自動プロファイルがオフの場合)。</translation>
    </message>
    <message>
        <source>noisereduction</source>
        <translation>noisereduction</translation>
    </message>
    <message>
        <source>Turbo Mode</source>
        <translation>ターボモード</translation>
    </message>
    <message>
        <source>Enable Turbo Mode.&lt;br&gt;A faster processing mode that results in a slightly lower quality result.</source>
        <translation>ターボモードを有効化。&lt;br&gt;処理が速くなりますが、画質がわずかに低下します。</translation>
    </message>
    <message>
        <source>Coarse Processing</source>
        <translation>粗いノイズの処理</translation>
    </message>
    <message>
        <source>Enable coarse noise processing.</source>
        <translation>粗いノイズの処理を有効化。</translation>
    </message>
    <message>
        <source>Luma Strength</source>
        <translation>輝度の強さ</translation>
    </message>
    <message>
        <source>Luma Smoothness</source>
        <translation>輝度の滑らかさ</translation>
    </message>
    <message>
        <source>Luma Contrast</source>
        <translation>輝度のコントラスト</translation>
    </message>
    <message>
        <source>Chroma Strength</source>
        <translation>色の強さ</translation>
    </message>
    <message>
        <source>Chroma Smoothness</source>
        <translation>色の滑らかさ</translation>
    </message>
    <message>
        <source>Chroma Contrast</source>
        <translation>色のコントラスト</translation>
    </message>
    <message>
        <source>Unsharp Mask Amount</source>
        <translation>アンシャープマスクの適用量</translation>
    </message>
    <message>
        <source>Unsharp Mask Radius</source>
        <translation>アンシャープマスクの半径</translation>
    </message>
    <message>
        <source>Automatic tint correction</source>
        <translation>色かぶりの自動補正</translation>
    </message>
    <message>
        <source>Enable Noise Removal</source>
        <translation>ノイズ除去を有効化</translation>
    </message>
    <message>
        <source>Preset</source>
        <translation>プリセット</translation>
    </message>
    <message>
        <source>The preset of noise removal</source>
        <translation>ノイズ除去のプリセット</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>強さ</translation>
    </message>
    <message>
        <source>The reduction of noise</source>
        <translation>ノイズの軽減</translation>
    </message>
    <message>
        <source>Details</source>
        <translation>ディテール</translation>
    </message>
    <message>
        <source>The clarity of edge</source>
        <translation>輪郭の明瞭さ</translation>
    </message>
    <message>
        <source>Red Level</source>
        <translation>レッドレベル</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>レッド</translation>
    </message>
    <message>
        <source>Green Level</source>
        <translation>グリーンレベル</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Blue Level</source>
        <translation>ブルーレベル</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>ブルー</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>色相</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>自然な彩度</translation>
    </message>
    <message>
        <source>Use HSL</source>
        <translation>HSLを使用</translation>
    </message>
    <message>
        <source>Use the HSL color space.</source>
        <translation>HSL色空間を使用します。</translation>
    </message>
    <message>
        <source>Use HSV</source>
        <translation>HSVを使用</translation>
    </message>
    <message>
        <source>Use the HSV color space.</source>
        <translation>HSV色空間を使用します。</translation>
    </message>
    <message>
        <source>Invert Layers</source>
        <translation>レイヤーを反転</translation>
    </message>
    <message>
        <source>Invert layer, applying settings outside the currently selected regions</source>
        <translation>レイヤーを反転し、現在選択されている領域の外側に設定を適用</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>レイヤーの不透明度</translation>
    </message>
    <message>
        <source>Transparency of the layer</source>
        <translation>レイヤーの透明度</translation>
    </message>
    <message>
        <source>Color Correction</source>
        <translation>色補正</translation>
    </message>
    <message>
        <source>Selective Color Data Settings</source>
        <translation>特定色域のデータ設定</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>カーブを適用</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>カーブのポイント</translation>
    </message>
    <message>
        <source>Number of curve points</source>
        <translation>カーブのポイント数</translation>
    </message>
    <message>
        <source>Curves Y Points</source>
        <translation>カーブのYポイント</translation>
    </message>
    <message>
        <source>Curve Y points</source>
        <translation>カーブのYポイント</translation>
    </message>
    <message>
        <source>Curves X Points</source>
        <translation>カーブのXポイント</translation>
    </message>
    <message>
        <source>Curve X points</source>
        <translation>カーブのXポイント</translation>
    </message>
    <message>
        <source>Curves Gamma Points</source>
        <translation>カーブのガンマポイント</translation>
    </message>
    <message>
        <source>Gamma points</source>
        <translation>ガンマポイント</translation>
    </message>
    <message>
        <source>Curves Output Min Level</source>
        <translation>カーブの出力最小レベル</translation>
    </message>
    <message>
        <source>Output min level</source>
        <translation>出力最小レベル</translation>
    </message>
    <message>
        <source>Curves Input Min Level</source>
        <translation>カーブの入力最小レベル</translation>
    </message>
    <message>
        <source>Input min level</source>
        <translation>入力最小レベル</translation>
    </message>
    <message>
        <source>Curves Input Max Level</source>
        <translation>カーブの入力最大レベル</translation>
    </message>
    <message>
        <source>Input max level</source>
        <translation>入力最大レベル</translation>
    </message>
    <message>
        <source>Curves Output Max Level</source>
        <translation>カーブの出力最大レベル</translation>
    </message>
    <message>
        <source>Output max level</source>
        <translation>出力最大レベル</translation>
    </message>
    <message>
        <source>Color Temperature</source>
        <translation>色温度</translation>
    </message>
    <message>
        <source>Color Tint</source>
        <translation>色かぶり</translation>
    </message>
    <message>
        <source>Enable Cropping</source>
        <translation>トリミングを有効化</translation>
    </message>
    <message>
        <source>Enable cropping</source>
        <translation>トリミングを有効化</translation>
    </message>
    <message>
        <source>Lock Aspect</source>
        <translation>縦横比を固定</translation>
    </message>
    <message>
        <source>Lock the current aspect ratio</source>
        <translation>現在の縦横比を固定</translation>
    </message>
    <message>
        <source>Crop Type</source>
        <translation>トリミングの種類</translation>
    </message>
    <message>
        <source>Crop to pixel size or aspect ratio</source>
        <translation>ピクセルサイズまたは縦横比でトリミング</translation>
    </message>
    <message>
        <source>Crop Left</source>
        <translation>トリミングの左端</translation>
    </message>
    <message>
        <source>Location of the left side of the crop in resolution independent coordinates</source>
        <translation>トリミングの左端の位置(解像度に依存しない座標)</translation>
    </message>
    <message>
        <source>Crop Top</source>
        <translation>トリミングの上端</translation>
    </message>
    <message>
        <source>Location of the top of the crop in resolution independent coordinates</source>
        <translation>トリミングの上端の位置(解像度に依存しない座標)</translation>
    </message>
    <message>
        <source>Crop Height</source>
        <translation>トリミングの高さ</translation>
    </message>
    <message>
        <source>Height of the crop</source>
        <translation>トリミングの高さ</translation>
    </message>
    <message>
        <source>Crop Width</source>
        <translation>トリミングの幅</translation>
    </message>
    <message>
        <source>Width of the crop</source>
        <translation>トリミングの幅</translation>
    </message>
    <message>
        <source>Pixels Per Unit</source>
        <translation>単位あたりのピクセル数</translation>
    </message>
    <message>
        <source>Crop pixels per unit</source>
        <translation>トリミングの単位あたりのピクセル数</translation>
    </message>
    <message>
        <source>Crop Sticky X</source>
        <translation>トリミングの固定X</translation>
    </message>
    <message>
        <source>Crop Sticky Y</source>
        <translation>トリミングの固定Y</translation>
    </message>
    <message>
        <source>Crop Preset</source>
        <translation>トリミングプリセット</translation>
    </message>
    <message>
        <source>Crop Menu Setting</source>
        <translation>トリミングメニューの設定</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>日付</translation>
    </message>
    <message>
        <source>Digitized Date</source>
        <translation>デジタル化日</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>タイトル</translation>
    </message>
    <message>
        <source>Priority</source>
        <translation>優先度</translation>
    </message>
    <message>
        <source>Category</source>
        <translation>カテゴリー</translation>
    </message>
    <message>
        <source>Supp. Category</source>
        <translation>補足カテゴリー</translation>
    </message>
    <message>
        <source>Creator</source>
        <translation>作成者</translation>
    </message>
    <message>
        <source>Creator&apos;s Job Title</source>
        <translation>作成者の役職</translation>
    </message>
    <message>
        <source>Credit</source>
        <translation>クレジット</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>キャプション</translation>
    </message>
    <message>
        <source>Caption Writer</source>
        <translation>キャプション作成者</translation>
    </message>
    <message>
        <source>City</source>
        <translation>市区町村</translation>
    </message>
    <message>
        <source>State</source>
        <translation>都道府県</translation>
    </message>
    <message>
        <source>Country</source>
        <translation>国</translation>
    </message>
    <message>
        <source>Country Code</source>
        <translation>国コード</translation>
    </message>
    <message>
        <source>Headline</source>
        <translation>ヘッドライン</translation>
    </message>
    <message>
        <source>Instructions</source>
        <translation>指示</translation>
    </message>
    <message>
        <source>Job ID</source>
        <translation>ジョブID</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>ソース</translation>
    </message>
    <message>
        <source>Subject</source>
        <translation>主題</translation>
    </message>
    <message>
        <source>Int. Genre</source>
        <translation>ジャンル</translation>
    </message>
    <message>
        <source>Creator&apos;s City</source>
        <translation>作成者の市区町村</translation>
    </message>
    <message>
        <source>Creator&apos;s Country</source>
        <translation>作成者の国</translation>
    </message>
    <message>
        <source>Creator&apos;s Address</source>
        <translation>作成者の住所</translation>
    </message>
    <message>
        <source>Creator&apos;s Postal Code</source>
        <translation>作成者の郵便番号</translation>
    </message>
    <message>
        <source>Creator&apos;s State</source>
        <translation>作成者の都道府県</translation>
    </message>
    <message>
        <source>Creator&apos;s Email</source>
        <translation>作成者のメール</translation>
    </message>
    <message>
        <source>Creator&apos;s Phone</source>
        <translation>作成者の電話</translation>
    </message>
    <message>
        <source>Creator&apos;s Website</source>
        <translation>作成者のWebサイト</translation>
    </message>
    <message>
        <source>Usage Terms</source>
        <translation>使用条件</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>場所</translation>
    </message>
    <message>
        <source>Subject Code</source>
        <translation>主題コード</translation>
    </message>
    <message>
        <source>Scene</source>
        <translation>シーン</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>採用</translation>
    </message>
    <message>
        <source>Image has been tagged</source>
        <translation>画像にフラグが付いています</translation>
    </message>
    <message>
        <source>Keyword List</source>
        <translation>キーワードリスト</translation>
    </message>
    <message>
        <source>&lt;h3&gt;Keyword List&lt;/h3&gt;&lt;p&gt;Shows keywords from all selected versions.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#8DB98D&apos;&gt;green&lt;/font&gt; are applied to only the active version.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#BC8B8D&apos;&gt;red&lt;/font&gt; are applied to only some of the selected versions.&lt;/p&gt;</source>
        <translation>&lt;h3&gt;キーワードリスト&lt;/h3&gt;&lt;p&gt;選択したすべてのバージョンのキーワードを表示します。&lt;/p&gt;&lt;p&gt;&lt;font color=&apos;#8DB98D&apos;&gt;緑&lt;/font&gt;のキーワードは、アクティブなバージョンだけに付いています。&lt;/p&gt;&lt;p&gt;&lt;font color=&apos;#BC8B8D&apos;&gt;赤&lt;/font&gt;のキーワードは、選択したバージョンの一部だけに付いています。&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>レーティング</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>ラベル</translation>
    </message>
    <message>
        <source>Enable Lens Correction</source>
        <translation>レンズ補正を有効化</translation>
    </message>
    <message>
        <source>Enable lens correction</source>
        <translation>レンズ補正を有効化</translation>
    </message>
    <message>
        <source>3rd order coefficient (a)</source>
        <translation>3次係数 (a)</translation>
    </message>
    <message>
        <source>Third order radial correction coefficient</source>
        <translation>3次の放射方向補正係数</translation>
    </message>
    <message>
        <source>2nd order coefficient (b)</source>
        <translation>2次係数 (b)</translation>
    </message>
    <message>
        <source>Second order radial correction coefficient</source>
        <translation>2次の放射方向補正係数</translation>
    </message>
    <message>
        <source>1st order coefficient (c)</source>
        <translation>1次係数 (c)</translation>
    </message>
    <message>
        <source>First order radial correction coefficient</source>
        <translation>1次の放射方向補正係数</translation>
    </message>
    <message>
        <source>Resize</source>
        <translation>サイズ変更</translation>
    </message>
    <message>
        <source>Resize the image to prevent blank edges</source>
        <translation>端に空白ができないように画像のサイズを変更</translation>
    </message>
    <message>
        <source>Focal length to use for the correction</source>
        <translation>補正に使う焦点距離</translation>
    </message>
    <message>
        <source>Enable CA Correction</source>
        <translation>色収差補正を有効化</translation>
    </message>
    <message>
        <source>Enable chromatic aberration correction.</source>
        <translation>色収差補正を有効化。</translation>
    </message>
    <message>
        <source>CA: Red/Cyan shift</source>
        <translation>色収差: レッド/シアンのずれ</translation>
    </message>
    <message>
        <source>Adjust red channel to correct red or cyan fringes.</source>
        <translation>レッドチャンネルを調整して、赤やシアンのフリンジを補正します。</translation>
    </message>
    <message>
        <source>CA: Blue/Yellow shift</source>
        <translation>色収差: ブルー/イエローのずれ</translation>
    </message>
    <message>
        <source>Adjust blue channel to correct blue or yellow fringes.</source>
        <translation>ブルーチャンネルを調整して、青や黄色のフリンジを補正します。</translation>
    </message>
    <message>
        <source>Enable Vignette</source>
        <translation>ビネットを有効化</translation>
    </message>
    <message>
        <source>Enable vignette</source>
        <translation>ビネットを有効化</translation>
    </message>
    <message>
        <source>Vignette Radius</source>
        <translation>ビネットの半径</translation>
    </message>
    <message>
        <source>Set the edge of the vignette area</source>
        <translation>ビネットの範囲の端を設定</translation>
    </message>
    <message>
        <source>Vignette Amount</source>
        <translation>ビネットの適用量</translation>
    </message>
    <message>
        <source>The darkness of the vignette</source>
        <translation>ビネットの暗さ</translation>
    </message>
    <message>
        <source>Camera Manufacturer</source>
        <translation>カメラメーカー</translation>
    </message>
    <message>
        <source>Camera Model</source>
        <translation>カメラの機種</translation>
    </message>
    <message>
        <source>Lens Name</source>
        <translation>レンズ名</translation>
    </message>
    <message>
        <source>GPS Timestamp</source>
        <translation>GPSタイムスタンプ</translation>
    </message>
    <message>
        <source>GPS Date Stamp</source>
        <translation>GPS日付スタンプ</translation>
    </message>
    <message>
        <source>GPS Map Datum</source>
        <translation>GPS測地基準</translation>
    </message>
    <message>
        <source>GPS Area Name</source>
        <translation>GPSエリア名</translation>
    </message>
    <message>
        <source>GPS Processing</source>
        <translation>GPS処理方式</translation>
    </message>
    <message>
        <source>Enable Mirror</source>
        <translation>左右反転を有効化</translation>
    </message>
    <message>
        <source>Invert</source>
        <translation>反転</translation>
    </message>
    <message>
        <source>Enable Invert</source>
        <translation>反転を有効化</translation>
    </message>
    <message>
        <source>RAW De-Noise Enabled</source>
        <translation>RAWノイズ除去が有効</translation>
    </message>
    <message>
        <source>Enable RAW De-Noise</source>
        <translation>RAWノイズ除去を有効化</translation>
    </message>
    <message>
        <source>RAW Noise Smoothing Enabled</source>
        <translation>RAWノイズ平滑化が有効</translation>
    </message>
    <message>
        <source>Enable RAW Noise Smoothing</source>
        <translation>RAWノイズ平滑化を有効化</translation>
    </message>
    <message>
        <source>RAW De-Noise Threshold</source>
        <translation>RAWノイズ除去のしきい値</translation>
    </message>
    <message>
        <source>RAW De-Noise activation threshold</source>
        <translation>RAWノイズ除去が作動するしきい値</translation>
    </message>
    <message>
        <source>RAW De-Noise Blending</source>
        <translation>RAWノイズ除去のブレンド</translation>
    </message>
    <message>
        <source>RAW De-Noise activation lower blend limit</source>
        <translation>RAWノイズ除去が作動するブレンドの下限</translation>
    </message>
    <message>
        <source>Local Contrast Enabled</source>
        <translation>ローカルコントラストが有効</translation>
    </message>
    <message>
        <source>Enable Local Contrast</source>
        <translation>ローカルコントラストを有効化</translation>
    </message>
    <message>
        <source>Local Contrast Radius</source>
        <translation>ローカルコントラストの半径</translation>
    </message>
    <message>
        <source>Local Contrast Strength</source>
        <translation>ローカルコントラストの強さ</translation>
    </message>
    <message>
        <source>Local Contrast Debug</source>
        <translation>ローカルコントラストのデバッグ</translation>
    </message>
    <message>
        <source>Enable Local Contrast Debug Image</source>
        <translation>ローカルコントラストのデバッグ画像を有効化</translation>
    </message>
    <message>
        <source>Enable Input ICC Profile</source>
        <translation>入力ICCプロファイルを有効化</translation>
    </message>
    <message>
        <source>Enable a custom input ICC profile</source>
        <translation>カスタム入力ICCプロファイルを有効化</translation>
    </message>
    <message>
        <source>Input ICC Profile</source>
        <translation>入力ICCプロファイル</translation>
    </message>
    <message>
        <source>Use a custom input ICC profile</source>
        <translation>カスタム入力ICCプロファイルを使用</translation>
    </message>
    <message>
        <source>Enable RAW Exposure</source>
        <translation>RAW露出を有効化</translation>
    </message>
    <message>
        <source>RAW Exposure Compensation</source>
        <translation>RAW露出補正</translation>
    </message>
    <message>
        <source>RAW Exposure compensation when camera profiling</source>
        <translation>カメラプロファイル作成時のRAW露出補正</translation>
    </message>
    <message>
        <source>Redeye Size</source>
        <translation>赤目のサイズ</translation>
    </message>
    <message>
        <source>Size of redeye</source>
        <translation>赤目のサイズ</translation>
    </message>
    <message>
        <source>Redeye Removal Track</source>
        <translation>赤目補正の記録</translation>
    </message>
    <message>
        <source>Remove Redeye Track</source>
        <translation>赤目補正の記録</translation>
    </message>
    <message>
        <source>Redeye Removal Track Stra</source>
        <translation>赤目補正の記録(傾き)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Stra</source>
        <translation>赤目補正の記録(傾き)</translation>
    </message>
    <message>
        <source>Redeye Removal Track Crop</source>
        <translation>赤目補正の記録(トリミング)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Crop</source>
        <translation>赤目補正の記録(トリミング)</translation>
    </message>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>赤目補正を有効化</translation>
    </message>
    <message>
        <source>Flash did not fire</source>
        <translation>フラッシュ非発光</translation>
    </message>
    <message>
        <source>Flash fired</source>
        <translation>フラッシュ発光</translation>
    </message>
    <message>
        <source>Strobe return light not detected</source>
        <translation>ストロボ反射光の検出なし</translation>
    </message>
    <message>
        <source>Strobe return light detected</source>
        <translation>ストロボ反射光の検出あり</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode</source>
        <translation>フラッシュ発光、強制発光モード</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light not detected</source>
        <translation>フラッシュ発光、強制発光モード、反射光の検出なし</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light detected</source>
        <translation>フラッシュ発光、強制発光モード、反射光の検出あり</translation>
    </message>
    <message>
        <source>Flash did not fire, compulsory flash mode</source>
        <translation>フラッシュ非発光、発光禁止モード</translation>
    </message>
    <message>
        <source>Flash did not fire, auto mode</source>
        <translation>フラッシュ非発光、自動モード</translation>
    </message>
    <message>
        <source>Flash fired, auto mode</source>
        <translation>フラッシュ発光、自動モード</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected</source>
        <translation>フラッシュ発光、自動モード、反射光の検出なし</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected</source>
        <translation>フラッシュ発光、自動モード、反射光の検出あり</translation>
    </message>
    <message>
        <source>No flash function</source>
        <translation>フラッシュ機能なし</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode</source>
        <translation>フラッシュ発光、赤目軽減モード</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light not detected</source>
        <translation>フラッシュ発光、赤目軽減モード、反射光の検出なし</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light detected</source>
        <translation>フラッシュ発光、赤目軽減モード、反射光の検出あり</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode</source>
        <translation>フラッシュ発光、強制発光モード、赤目軽減モード</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light not detected</source>
        <translation>フラッシュ発光、強制発光モード、赤目軽減モード、反射光の検出なし</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light detected</source>
        <translation>フラッシュ発光、強制発光モード、赤目軽減モード、反射光の検出あり</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, red-eye reduction mode</source>
        <translation>フラッシュ発光、自動モード、赤目軽減モード</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected, red-eye reduction mode</source>
        <translation>フラッシュ発光、自動モード、反射光の検出なし、赤目軽減モード</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected, red-eye reduction mode</source>
        <translation>フラッシュ発光、自動モード、反射光の検出あり、赤目軽減モード</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>不明</translation>
    </message>
    <message>
        <source>Daylight</source>
        <translation>昼光</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>蛍光灯</translation>
    </message>
    <message>
        <source>Tungsten (incandescent light)</source>
        <translation>タングステン(白熱灯)</translation>
    </message>
    <message>
        <source>Fine weather</source>
        <translation>晴天</translation>
    </message>
    <message>
        <source>Cloudy weather</source>
        <translation>曇天</translation>
    </message>
    <message>
        <source>Shade</source>
        <translation>日陰</translation>
    </message>
    <message>
        <source>Daylight fluorescent (D 5700 - 7100K)</source>
        <translation>昼光色蛍光灯 (D 5700 - 7100K)</translation>
    </message>
    <message>
        <source>Day white fluorescent (N 4600 - 5400K)</source>
        <translation>昼白色蛍光灯 (N 4600 - 5400K)</translation>
    </message>
    <message>
        <source>Cool white fluorescent (W 3900 - 4500K)</source>
        <translation>白色蛍光灯 (W 3900 - 4500K)</translation>
    </message>
    <message>
        <source>White fluorescent (WW 3200 - 3700K)</source>
        <translation>温白色蛍光灯 (WW 3200 - 3700K)</translation>
    </message>
    <message>
        <source>Standard light A</source>
        <translation>標準光A</translation>
    </message>
    <message>
        <source>Standard light B</source>
        <translation>標準光B</translation>
    </message>
    <message>
        <source>Standard light C</source>
        <translation>標準光C</translation>
    </message>
    <message>
        <source>D55</source>
        <translation>D55</translation>
    </message>
    <message>
        <source>D65</source>
        <translation>D65</translation>
    </message>
    <message>
        <source>D75</source>
        <translation>D75</translation>
    </message>
    <message>
        <source>D50</source>
        <translation>D50</translation>
    </message>
    <message>
        <source>ISO studio tungsten</source>
        <translation>ISOスタジオタングステン</translation>
    </message>
    <message>
        <source>Average</source>
        <translation>平均</translation>
    </message>
    <message>
        <source>Center-Weighted Average</source>
        <translation>中央部重点平均</translation>
    </message>
    <message>
        <source>Spot</source>
        <translation>スポット</translation>
    </message>
    <message>
        <source>Multi-Spot</source>
        <translation>マルチスポット</translation>
    </message>
    <message>
        <source>Multi-Segment</source>
        <translation>分割測光</translation>
    </message>
    <message>
        <source>Partial</source>
        <translation>部分</translation>
    </message>
    <message>
        <source>Manual</source>
        <translation>マニュアル</translation>
    </message>
    <message>
        <source>Program AE</source>
        <translation>プログラムAE</translation>
    </message>
    <message>
        <source>Aperture Priority</source>
        <translation>絞り優先</translation>
    </message>
    <message>
        <source>Shutter Speed Priority</source>
        <translation>シャッタースピード優先</translation>
    </message>
    <message>
        <source>Creative (Slow Speed)</source>
        <translation>クリエイティブ(低速)</translation>
    </message>
    <message>
        <source>Action (High Speed)</source>
        <translation>アクション(高速)</translation>
    </message>
    <message>
        <source>Portrait</source>
        <translation>ポートレート</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>横向き</translation>
    </message>
    <message>
        <source>Auto Exposure</source>
        <translation>自動露出</translation>
    </message>
    <message>
        <source>Manual Exposure</source>
        <translation>マニュアル露出</translation>
    </message>
    <message>
        <source>Auto Bracket</source>
        <translation>オートブラケット</translation>
    </message>
    <message>
        <source>Portrait - CCW</source>
        <translation>縦向き - 左回り</translation>
    </message>
    <message>
        <source>Portrait - CW</source>
        <translation>縦向き - 右回り</translation>
    </message>
    <message>
        <source>No units</source>
        <translation>単位なし</translation>
    </message>
    <message>
        <source>Inches</source>
        <translation>インチ</translation>
    </message>
    <message>
        <source>Centimeters</source>
        <translation>センチメートル</translation>
    </message>
    <message>
        <source>Directly Photographed</source>
        <translation>直接撮影</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>イエロー</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>パープル</translation>
    </message>
    <message>
        <source>Untagged</source>
        <translation>フラグなし</translation>
    </message>
    <message>
        <source>Tagged as Pick</source>
        <translation>採用フラグ付き</translation>
    </message>
    <message>
        <source>Tagged as Reject</source>
        <translation>不採用フラグ付き</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>白熱灯</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>晴れ</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>曇り</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>日陰</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>クリックWB</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>カスタムケルビン</translation>
    </message>
    <message>
        <source>Product</source>
        <translation>商品</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>結婚式</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>イベント</translation>
    </message>
    <message>
        <source>Product Reduced</source>
        <translation>商品(弱)</translation>
    </message>
    <message>
        <source>Product Grayscale</source>
        <translation>商品(グレースケール)</translation>
    </message>
    <message>
        <source>Portrait Reduced</source>
        <translation>ポートレート(弱)</translation>
    </message>
    <message>
        <source>Portrait Grayscale</source>
        <translation>ポートレート(グレースケール)</translation>
    </message>
    <message>
        <source>High Contrast</source>
        <translation>高コントラスト</translation>
    </message>
    <message>
        <source>Rotated Left 90°</source>
        <translation>左に90°回転済み</translation>
    </message>
    <message>
        <source>Rotated 180°</source>
        <translation>180°回転済み</translation>
    </message>
    <message>
        <source>Rotated Right 90°</source>
        <translation>右に90°回転済み</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>自動</translation>
    </message>
    <message>
        <source>Standard</source>
        <translation>標準</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>通常</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>なし - リニア</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>色かぶりの最大</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>色かぶりの最小</translation>
    </message>
    <message>
        <source>f/%1</source>
        <translation>f/%1</translation>
    </message>
    <message>
        <source>%1 sec</source>
        <translation>%1秒</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Not Set</source>
        <translation>未設定</translation>
    </message>
    <message>
        <source>%1 bits per sample</source>
        <translation>サンプルあたり%1ビット</translation>
    </message>
    <message>
        <source>RGB: %1 R: %2 G: %3 B: %4</source>
        <translation>RGB: %1 R: %2 G: %3 B: %4</translation>
    </message>
    <message>
        <source>None</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Other light source </source>
        <translation>その他の光源 </translation>
    </message>
    <message>
        <source>Other</source>
        <translation>その他</translation>
    </message>
    <message>
        <source>Unknown units</source>
        <translation>不明な単位</translation>
    </message>
    <message>
        <source>Curve Y Points</source>
        <translation>カーブのYポイント</translation>
    </message>
    <message>
        <source>Curve X Points</source>
        <translation>カーブのXポイント</translation>
    </message>
    <message>
        <source>Selective Color Data</source>
        <translation>特定色域データ</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>撮影時の設定</translation>
    </message>
    <message>
        <source>Tint Off</source>
        <translation>色かぶり オフ</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>ICCプロファイル</translation>
    </message>
    <message>
        <source>Higher Contrast</source>
        <translation>より高いコントラスト</translation>
    </message>
    <message>
        <source>Photo Info</source>
        <translation>写真情報</translation>
    </message>
    <message>
        <source>Color Label</source>
        <translation>カラーラベル</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>キーワード</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>フラグ</translation>
    </message>
    <message>
        <source>Camera Make</source>
        <translation>カメラメーカー</translation>
    </message>
    <message>
        <source>Rights</source>
        <translation>権利</translation>
    </message>
    <message>
        <source>Date/Time</source>
        <translation>日付/時刻</translation>
    </message>
    <message>
        <source>Image</source>
        <translation>画像</translation>
    </message>
    <message>
        <source>Status</source>
        <translation>ステータス</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Jan</source>
        <translation>1月</translation>
    </message>
    <message>
        <source>Feb</source>
        <translation>2月</translation>
    </message>
    <message>
        <source>Mar</source>
        <translation>3月</translation>
    </message>
    <message>
        <source>Apr</source>
        <translation>4月</translation>
    </message>
    <message>
        <source>May</source>
        <translation>5月</translation>
    </message>
    <message>
        <source>June</source>
        <translation>6月</translation>
    </message>
    <message>
        <source>July</source>
        <translation>7月</translation>
    </message>
    <message>
        <source>Aug</source>
        <translation>8月</translation>
    </message>
    <message>
        <source>Sept</source>
        <translation>9月</translation>
    </message>
    <message>
        <source>Oct</source>
        <translation>10月</translation>
    </message>
    <message>
        <source>Nov</source>
        <translation>11月</translation>
    </message>
    <message>
        <source>Dec</source>
        <translation>12月</translation>
    </message>
    <message>
        <source>January</source>
        <translation>1月</translation>
    </message>
    <message>
        <source>February</source>
        <translation>2月</translation>
    </message>
    <message>
        <source>March</source>
        <translation>3月</translation>
    </message>
    <message>
        <source>April</source>
        <translation>4月</translation>
    </message>
    <message>
        <source>August</source>
        <translation>8月</translation>
    </message>
    <message>
        <source>September</source>
        <translation>9月</translation>
    </message>
    <message>
        <source>October</source>
        <translation>10月</translation>
    </message>
    <message>
        <source>November</source>
        <translation>11月</translation>
    </message>
    <message>
        <source>December</source>
        <translation>12月</translation>
    </message>
    <message>
        <source>Monday</source>
        <translation>月曜日</translation>
    </message>
    <message>
        <source>Tuesday</source>
        <translation>火曜日</translation>
    </message>
    <message>
        <source>Wednesday</source>
        <translation>水曜日</translation>
    </message>
    <message>
        <source>Thursday</source>
        <translation>木曜日</translation>
    </message>
    <message>
        <source>Friday</source>
        <translation>金曜日</translation>
    </message>
    <message>
        <source>Saturday</source>
        <translation>土曜日</translation>
    </message>
    <message>
        <source>Sunday</source>
        <translation>日曜日</translation>
    </message>
    <message>
        <source> midnight</source>
        <translation> 真夜中</translation>
    </message>
    <message>
        <source> noon</source>
        <translation> 正午</translation>
    </message>
    <message>
        <source> AM</source>
        <translation> AM</translation>
    </message>
    <message>
        <source> PM</source>
        <translation> PM</translation>
    </message>
    <message>
        <source>Transform fails for working profile %1</source>
        <translation>作業用プロファイル%1の変換に失敗しました</translation>
    </message>
    <message>
        <source>The colors can&apos;t be converted to %1</source>
        <translation>色を%1に変換できません</translation>
    </message>
    <message>
        <source>Demosaic failed</source>
        <translation>デモザイクに失敗しました</translation>
    </message>
    <message>
        <source>Current settings layer is NULL</source>
        <translation>現在の設定レイヤーがNULLです</translation>
    </message>
    <message>
        <source>Current option list is NULL</source>
        <translation>現在のオプションリストがNULLです</translation>
    </message>
    <message>
        <source>Name:	%1
</source>
        <translation>名前:	%1
</translation>
    </message>
    <message>
        <source>Author:	%1
</source>
        <translation>作成者:	%1
</translation>
    </message>
    <message>
        <source>Website:	%1
</source>
        <translation>Webサイト:	%1
</translation>
    </message>
    <message>
        <source>Version:	%1
</source>
        <translation>バージョン:	%1
</translation>
    </message>
    <message>
        <source>A printing error has occurred. Printing cancelled.</source>
        <translation>印刷エラーが発生しました。印刷をキャンセルしました。</translation>
    </message>
    <message>
        <source>
Perhaps you do not have write access to %1?</source>
        <translation>
%1への書き込み権限がない可能性があります。</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read.</source>
        <translation>%1を読み取れません。</translation>
    </message>
    <message>
        <source>The color profile %1 can&apos;t be read.</source>
        <translation>カラープロファイル%1を読み取れません。</translation>
    </message>
    <message>
        <source>Settings not saved</source>
        <translation>設定は保存されていません</translation>
    </message>
    <message>
        <source>The latest changes to a photo could not be saved in its catalog. Glintmark keeps them and will try again.</source>
        <translation>写真への最新の変更をカタログに保存できませんでした。Glintmarkは変更を保持し、保存を試み続けます。</translation>
    </message>
    <message>
        <source>Out of memory</source>
        <translation>メモリ不足</translation>
    </message>
    <message>
        <source>Glintmark is unable to allocate additional memory, and will now close.</source>
        <translation>Glintmarkはこれ以上メモリを確保できないため、終了します。</translation>
    </message>
    <message>
        <source>Disk error</source>
        <translation>ディスクエラー</translation>
    </message>
    <message>
        <source>Glintmark encountered an error writing to the disk and will now close</source>
        <translation>Glintmarkでディスクへの書き込みエラーが発生したため、終了します</translation>
    </message>
    <message>
        <source>Adjust crop</source>
        <translation>トリミングを調整</translation>
    </message>
    <message>
        <source>Fit crop couldn&apos;t calculate the size.</source>
        <translation>トリミングを最大化するサイズを計算できませんでした。</translation>
    </message>
    <message>
        <source>Fit Crop</source>
        <translation>トリミングを最大化</translation>
    </message>
    <message>
        <source>Select crop size</source>
        <translation>トリミングサイズを選択</translation>
    </message>
    <message>
        <source>Select size couldn&apos;t calculate the dpi. Do you have an image selected?</source>
        <translation>サイズ選択でdpiを計算できませんでした。画像を選択していますか?</translation>
    </message>
    <message>
        <source>Adjust Layer</source>
        <translation>調整レイヤー</translation>
    </message>
    <message>
        <source>Heal/Clone Layer</source>
        <translation>修復/クローンレイヤー</translation>
    </message>
    <message>
        <source>The batch was not started</source>
        <translation>バッチは開始されませんでした</translation>
    </message>
    <message>
        <source>The photos in %1 can&apos;t be read.</source>
        <translation>%1の写真を読み取れません。</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>フォルダー%1がありません。</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>プリセット</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>プロファイルを選択</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>カラープロファイル (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Pictures can&apos;t be converted to the colors of %1.</source>
        <translation>画像を%1の色に変換できません。</translation>
    </message>
    <message>
        <source>Other...</source>
        <translation>その他...</translation>
    </message>
    <message>
        <source>%1 selected of %2 image(s)</source>
        <translation>画像%2枚中%1枚を選択</translation>
    </message>
    <message>
        <source> (%1 hidden)</source>
        <translation> (%1枚を非表示)</translation>
    </message>
    <message>
        <source>Cancelled</source>
        <translation>キャンセル済み</translation>
    </message>
    <message>
        <source>Complete</source>
        <translation>完了</translation>
    </message>
    <message>
        <source>Starting</source>
        <translation>開始中</translation>
    </message>
    <message>
        <source>%v of %m</source>
        <translation>%v/%m</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>すべてリセット</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>すべての調整をリセット</translation>
    </message>
    <message>
        <source>A problem occurred the last time Glintmark 2 was running. For example, a corrupt or unreadable file might have caused the application to shut down.</source>
        <translation>前回Glintmark 2を使用したときに問題が発生しました。たとえば、壊れたファイルや読み取れないファイルのために、アプリケーションが終了した可能性があります。</translation>
    </message>
    <message>
        <source>Do you want Glintmark 2 to return to the last set of files you were working with (Resume) or do you want to clear the last action (Cancel)? </source>
        <translation>最後に作業していたファイルに戻りますか(再開)? それとも、最後の操作をクリアしますか(キャンセル)? </translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>再開</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Catalog:</source>
        <translation>カタログ:</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>作成</translation>
    </message>
    <message>
        <source>OpenCL Failure</source>
        <translation>OpenCLの障害</translation>
    </message>
    <message>
        <source>A problem has occurred with your OpenCL device.  OpenCL has been disabled.  The program will now restart.</source>
        <translation>OpenCLデバイスで問題が発生しました。OpenCLは無効になりました。プログラムを再起動します。</translation>
    </message>
    <message>
        <source>OpenCL Initialization Failed</source>
        <translation>OpenCLの初期化に失敗しました</translation>
    </message>
    <message>
        <source>Auto Correction</source>
        <translation>自動補正</translation>
    </message>
    <message>
        <source>Enable Auto Correction</source>
        <translation>自動補正を有効化</translation>
    </message>
    <message>
        <source>Auto Correction Tint Control</source>
        <translation>自動補正の色かぶり調整</translation>
    </message>
    <message>
        <source>The photo is no longer in its catalog.</source>
        <translation>写真はもうカタログにありません。</translation>
    </message>
    <message>
        <source>No files can be created in %1.</source>
        <translation>%1にファイルを作成できません。</translation>
    </message>
    <message>
        <source>No folder is selected.</source>
        <translation>フォルダーが選ばれていません。</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>フォルダー%1を作成できません。</translation>
    </message>
    <message>
        <source>It could not be copied to %1.</source>
        <translation>%1にコピーできませんでした。</translation>
    </message>
    <message>
        <source>It can&apos;t be read.</source>
        <translation>読み取れません。</translation>
    </message>
    <message>
        <source>Only one instance of Glintmark can run at a time.</source>
        <translation>Glintmarkを同時に複数起動することはできません。</translation>
    </message>
    <message>
        <source>Landscape</source>
        <comment>exposure program</comment>
        <translation>風景</translation>
    </message>
    <message>
        <source>not a raw file that can be read</source>
        <translation>読み取れるRAWファイルではありません</translation>
    </message>
    <message>
        <source>the encoding doesn&apos;t match the colors</source>
        <translation>符号化方式が色の構成と合いません</translation>
    </message>
    <message>
        <source>the file ends before the first row of its picture</source>
        <translation>画像の最初の行より前でファイルが終わっています</translation>
    </message>
    <message>
        <source>the file contains no image data</source>
        <translation>ファイルに画像データが含まれていません</translation>
    </message>
    <message>
        <source>the picture is larger than the file can hold</source>
        <translation>画像がファイルに収まる大きさを超えています</translation>
    </message>
    <message>
        <source>the picture has no pixels</source>
        <translation>画像にピクセルがありません</translation>
    </message>
    <message>
        <source>black isn&apos;t below white</source>
        <translation>黒レベルが白レベルより低くありません</translation>
    </message>
    <message>
        <source>Fujifilm&apos;s compression</source>
        <translation>Fujifilmの圧縮形式</translation>
    </message>
    <message>
        <source>Kodak&apos;s lossy JPEG</source>
        <translation>Kodakの非可逆JPEG</translation>
    </message>
    <message>
        <source>Nikon&apos;s high efficiency compression</source>
        <translation>Nikonの高効率圧縮形式</translation>
    </message>
    <message>
        <source>Panasonic&apos;s later compression</source>
        <translation>Panasonicの新しい圧縮形式</translation>
    </message>
    <message>
        <source>Redcode</source>
        <translation>Redcode</translation>
    </message>
    <message>
        <source>Samsung&apos;s later compression</source>
        <translation>Samsungの新しい圧縮形式</translation>
    </message>
    <message>
        <source>Sony&apos;s second lossless compression</source>
        <translation>Sonyの2番目の可逆圧縮形式</translation>
    </message>
    <message>
        <source>floating point DNG</source>
        <translation>浮動小数点DNG</translation>
    </message>
    <message>
        <source>lossy DNG</source>
        <translation>非可逆DNG</translation>
    </message>
    <message>
        <source>this compression of DNG files</source>
        <translation>このDNG圧縮形式</translation>
    </message>
    <message>
        <source>%1 is not supported</source>
        <translation>%1には対応していません</translation>
    </message>
    <message>
        <source>from a newer version</source>
        <translation>新しいバージョンのもの</translation>
    </message>
    <message>
        <source>from another version</source>
        <translation>別のバージョンのもの</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1秒</translation>
    </message>
    <message>
        <source>Cancel Crop</source>
        <translation>トリミングをキャンセル</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected, or it is failing. Changes to the photo that is shown are kept in memory and saved as soon as it is back. Until then, nothing else can be changed there.</source>
        <translation>%1があるディスクが接続されていないか、故障しています。表示中の写真への変更はメモリに保持され、再び使用できるようになり次第保存されます。それまで、そこにあるほかのものは変更できません。</translation>
    </message>
    <message>
        <source>It was copied, but the original can&apos;t be deleted.</source>
        <translation>コピーされましたが、元のファイルを削除できません。</translation>
    </message>
    <message>
        <source>Glintmark is running on the computer &quot;%1&quot; with the same user folder. Close it there first. If it no longer runs there, delete this file:
%2</source>
        <translation>同じユーザーフォルダーを使って、コンピューター「%1」でGlintmarkが動作しています。先にそちらを終了してください。すでに終了している場合は、次のファイルを削除してください:
%2</translation>
    </message>
    <message>
        <source>%1:</source>
        <translation>%1:</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
    <message>
        <source>Exposure Program</source>
        <translation>露出プログラム</translation>
    </message>
    <message>
        <source>Manufacturer</source>
        <translation>メーカー</translation>
    </message>
    <message>
        <source>It is not a regular file.</source>
        <translation>通常のファイルではありません。</translation>
    </message>
    <message>
        <source>It is a link to %1.</source>
        <translation>%1へのリンクです。</translation>
    </message>
</context>
<context>
    <name>Queue</name>
    <message>
        <source> copy</source>
        <translation> コピー</translation>
    </message>
</context>
<context>
    <name>QueueKind</name>
    <message>
        <source>Duplicate batch &apos;%1&apos;</source>
        <translation>バッチ「%1」を複製</translation>
    </message>
    <message>
        <source>Rename batch &apos;%1&apos;</source>
        <translation>バッチ名「%1」を変更</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>削除</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>削除の確認</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Delete batch &apos;%1&apos;</source>
        <translation>バッチ「%1」を削除</translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 batch</source>
        <translation>
            <numerusform>%n個のバージョンをバッチ「%1」に送信しました</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 print batch</source>
        <translation>
            <numerusform>%n個のバージョンを印刷バッチ「%1」に送信しました</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>QueueModel</name>
    <message>
        <source> (%1 of %2)</source>
        <translation> (%1/%2)</translation>
    </message>
</context>
<context>
    <name>QueuePopupMenu</name>
    <message>
        <source>Select a source folder</source>
        <translation>ソースフォルダーを選択</translation>
    </message>
    <message>
        <source>Settings...</source>
        <translation>設定...</translation>
    </message>
    <message>
        <source>Change the batch settings</source>
        <translation>バッチの設定を変更します</translation>
    </message>
    <message>
        <source>Process a folder (include subfolders)...</source>
        <translation>フォルダーを処理(サブフォルダーを含む)...</translation>
    </message>
    <message>
        <source>Process a folder (no subfolders)...</source>
        <translation>フォルダーを処理(サブフォルダーを除く)...</translation>
    </message>
    <message>
        <source>Send every item in a folder and all its subfolders to this batch.</source>
        <translation>フォルダーとそのすべてのサブフォルダーにある項目をこのバッチに送ります。</translation>
    </message>
    <message>
        <source>New...</source>
        <translation>新規...</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>複製</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>削除</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>名前を変更</translation>
    </message>
    <message>
        <source>Set shortcut...</source>
        <translation>ショートカットを設定...</translation>
    </message>
    <message>
        <source>Run</source>
        <translation>実行</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>ジョブ名</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>設定...</translation>
    </message>
    <message>
        <source>Set the job name for this queue</source>
        <translation>このバッチのジョブ名を設定</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>クリア</translation>
    </message>
    <message>
        <source>Clear the job name so that you will be prompted for it again.</source>
        <translation>ジョブ名をクリアし、次回確認するようにします。</translation>
    </message>
    <message>
        <source>Destination Folder</source>
        <translation>出力先フォルダー</translation>
    </message>
    <message>
        <source>Set the destination folder for this queue.</source>
        <translation>このバッチの出力先フォルダーを設定します。</translation>
    </message>
    <message>
        <source>Clear the destination so that you will be prompted for it again.</source>
        <translation>出力先をクリアし、次回確認するようにします。</translation>
    </message>
    <message>
        <source>Print</source>
        <translation>印刷</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>出力先を選択</translation>
    </message>
</context>
<context>
    <name>QueueTableView</name>
    <message>
        <source>To create a batch, right-click here. Then drop photos on it.</source>
        <translation>バッチを作成するには、ここを右クリックします。次に、写真をバッチにドロップします。</translation>
    </message>
</context>
<context>
    <name>QueueToolBox</name>
    <message>
        <source>Library</source>
        <translation>ライブラリ</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>ファイルシステム</translation>
    </message>
    <message>
        <source>Output</source>
        <translation>出力</translation>
    </message>
</context>
<context>
    <name>RatingControls</name>
    <message>
        <source>Rate %1 star(s)</source>
        <translation>星%1を付ける</translation>
    </message>
    <message>
        <source>Rotate Counter Clockwise</source>
        <translation>左に回転</translation>
    </message>
    <message>
        <source>Rotate Clockwise</source>
        <translation>右に回転</translation>
    </message>
    <message>
        <source>Clear Label</source>
        <translation>ラベルをクリア</translation>
    </message>
    <message>
        <source>Rating = %1 Star(s)</source>
        <translation>レーティング = 星%1</translation>
    </message>
    <message>
        <source>None</source>
        <translation>なし</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>レッド</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>イエロー</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>ブルー</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>パープル</translation>
    </message>
    <message>
        <source>Label = </source>
        <translation>ラベル = </translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>フラグをクリア</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>採用フラグを付ける</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>不採用フラグを付ける</translation>
    </message>
    <message>
        <source>Rotate</source>
        <translation>回転</translation>
    </message>
</context>
<context>
    <name>RawNoise</name>
    <message>
        <source>Raw Noise</source>
        <translation>RAWノイズ</translation>
    </message>
    <message>
        <source>Remove Hot Pixels</source>
        <translation>ホットピクセルを除去</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>滑らかにする</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>強さ</translation>
    </message>
    <message>
        <source>Blending</source>
        <translation>ブレンド</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
</context>
<context>
    <name>ReSetAllSettingsCommand</name>
    <message>
        <source>Reset all settings</source>
        <translation>すべての設定をリセット</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>すべての調整をリセット</translation>
    </message>
</context>
<context>
    <name>RedeyeItem</name>
    <message>
        <source>Remove redeye</source>
        <translation>赤目を補正</translation>
    </message>
</context>
<context>
    <name>RedeyeToolSetting</name>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>赤目補正を有効化</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>サイズ:</translation>
    </message>
    <message>
        <source>Redeye Tool</source>
        <translation>赤目ツール</translation>
    </message>
    <message>
        <source>Set redeye size</source>
        <translation>赤目のサイズを設定</translation>
    </message>
    <message>
        <source>Enable/disable redeye</source>
        <translation>赤目補正を有効化/無効化</translation>
    </message>
</context>
<context>
    <name>RegionContextView</name>
    <message>
        <source>Blending</source>
        <translation>ブレンド</translation>
    </message>
    <message>
        <source>Additive</source>
        <translation>加算</translation>
    </message>
    <message>
        <source>Subtractive</source>
        <translation>減算</translation>
    </message>
    <message>
        <source>Change Blending Mode</source>
        <translation>ブレンドモードを変更</translation>
    </message>
    <message>
        <source>Swap Source</source>
        <translation>クローン元を入れ替え</translation>
    </message>
    <message>
        <source>Swaps the source and destination areas.</source>
        <translation>クローン元とクローン先の領域を入れ替えます。</translation>
    </message>
    <message>
        <source>Swap clone source with destination.</source>
        <translation>クローン元とクローン先を入れ替え。</translation>
    </message>
</context>
<context>
    <name>ReloadMetadataCommand</name>
    <message>
        <source>Reload Metadata</source>
        <translation>メタデータを再読み込み</translation>
    </message>
</context>
<context>
    <name>RemoveVersionCommand</name>
    <message>
        <source>Remove version</source>
        <translation>バージョンを削除</translation>
    </message>
</context>
<context>
    <name>RenameDialog</name>
    <message>
        <source>Reset [jobseq]</source>
        <translation>[jobseq]をリセット</translation>
    </message>
    <message>
        <source>Rename all Versions derived from Master Versions</source>
        <translation>マスターバージョンから派生したすべてのバージョンの名前を変更</translation>
    </message>
    <message>
        <source>Rename Versions</source>
        <translation>バージョン名を変更</translation>
    </message>
    <message>
        <source>custom</source>
        <translation>カスタム</translation>
    </message>
    <message>
        <source>last format used</source>
        <translation>前回使用した形式</translation>
    </message>
    <message>
        <source>default</source>
        <translation>デフォルト</translation>
    </message>
    <message>
        <source>Select a renaming format for the output images.</source>
        <translation>出力画像の名前の変更形式を選択してください。</translation>
    </message>
    <message>
        <source>Preview the selected renaming format</source>
        <translation>選択した名前の変更形式をプレビュー</translation>
    </message>
    <message>
        <source>Starting value for the [rseq] renaming value</source>
        <translation>名前の変更に使う[rseq]の開始値</translation>
    </message>
    <message>
        <source>Check this option to rename all versions derived from
a single Master Version with a single renaming format</source>
        <translation>1つのマスターバージョンから派生したすべてのバージョンの名前を、
1つの形式で変更する場合はオンにします</translation>
    </message>
    <message>
        <source>Save format</source>
        <translation>形式を保存</translation>
    </message>
    <message>
        <source>Format: </source>
        <translation>形式: </translation>
    </message>
    <message>
        <source>New Name: </source>
        <translation>新しい名前: </translation>
    </message>
    <message>
        <source>Preview: </source>
        <translation>プレビュー: </translation>
    </message>
    <message>
        <source>Job name:</source>
        <translation>ジョブ名:</translation>
    </message>
    <message>
        <source>Next [rseq]</source>
        <translation>次の[rseq]</translation>
    </message>
    <message>
        <source>New Shortcut</source>
        <translation>新規ショートカット</translation>
    </message>
    <message>
        <source>Enter a name for the renaming shortcut.</source>
        <translation>名前の変更ショートカットの名前を入力してください。</translation>
    </message>
    <message>
        <source>new shortcut</source>
        <translation>新規ショートカット</translation>
    </message>
    <message>
        <source>Only the name in the catalog changes, not that of the file.</source>
        <translation>カタログ内の名前だけが変わり、ファイル名は変わりません。</translation>
    </message>
    <message>
        <source>The file on the disk is renamed, too. It stays in its folder.</source>
        <translation>ディスク上のファイルの名前も変更されます。フォルダーは変わりません。</translation>
    </message>
</context>
<context>
    <name>RenameFormats</name>
    <message>
        <source>Words in square brackets are replaced for each photo:</source>
        <translation>角かっこ内の語は写真ごとに置き換えられます:</translation>
    </message>
    <message>
        <source>name of the file, and its extension</source>
        <translation>ファイル名と拡張子</translation>
    </message>
    <message>
        <source>name of the version</source>
        <translation>バージョン名</translation>
    </message>
    <message>
        <source>when it was shot</source>
        <translation>撮影日時</translation>
    </message>
    <message>
        <source>parts of the date</source>
        <translation>日付の各部分</translation>
    </message>
    <message>
        <source>a sequence number, and the same with four digits</source>
        <translation>連番、および4桁の連番</translation>
    </message>
    <message>
        <source>name of the job, and a counter of its own</source>
        <translation>ジョブ名とその中の番号</translation>
    </message>
    <message>
        <source>what it was shot with</source>
        <translation>撮影機材と露出</translation>
    </message>
    <message>
        <source>its metadata</source>
        <translation>メタデータ</translation>
    </message>
</context>
<context>
    <name>RenamePreferencesWidget</name>
    <message>
        <source>Renaming Formats</source>
        <translation>名前の変更形式</translation>
    </message>
    <message>
        <source>Format Name</source>
        <translation>形式名</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>形式</translation>
    </message>
    <message>
        <source>New format...</source>
        <translation>新規形式...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>現在の項目を削除</translation>
    </message>
    <message>
        <source>The formats could not be saved.</source>
        <translation>形式を保存できませんでした。</translation>
    </message>
</context>
<context>
    <name>RenameVersionCommand</name>
    <message>
        <source>Rename version</source>
        <translation>バージョン名を変更</translation>
    </message>
</context>
<context>
    <name>RoundtripQueue</name>
    <message>
        <source>External Editor</source>
        <translation>外部エディター</translation>
    </message>
</context>
<context>
    <name>SelectiveColorWidget</name>
    <message>
        <source>Selective Color</source>
        <translation>特定色域</translation>
    </message>
</context>
<context>
    <name>SequencesPreferencesWidget</name>
    <message>
        <source>Sequences</source>
        <translation>連番</translation>
    </message>
    <message>
        <source>Sequence Name</source>
        <translation>連番の名前</translation>
    </message>
    <message>
        <source>Next Value</source>
        <translation>次の値</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>現在の項目を削除</translation>
    </message>
</context>
<context>
    <name>SetToDefaultsCommand</name>
    <message>
        <source>Apply default: </source>
        <translation>デフォルトを適用: </translation>
    </message>
    <message>
        <source>These settings can&apos;t be read. The photos they are meant for are unchanged: %1</source>
        <translation>次の設定を読み取れません。対象の写真は元のままです: %1</translation>
    </message>
    <message>
        <source>Apply default settings</source>
        <translation>デフォルト設定を適用</translation>
    </message>
</context>
<context>
    <name>SettingsCommands</name>
    <message>
        <source>Default Settings for JPEG and TIFF Files</source>
        <translation>JPEGファイルとTIFFファイルのデフォルト設定</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files of This Camera</source>
        <translation>このカメラのRAWファイルのデフォルト設定</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files</source>
        <translation>RAWファイルのデフォルト設定</translation>
    </message>
    <message>
        <source>Saved camera default settings </source>
        <translation>カメラのデフォルト設定を保存しました </translation>
    </message>
    <message>
        <source>Saved default settings </source>
        <translation>デフォルト設定を保存しました </translation>
    </message>
    <message>
        <source>Save camera default settings was unsuccessful for </source>
        <translation>カメラのデフォルト設定を保存できませんでした: </translation>
    </message>
    <message>
        <source>Save default settings was unsuccessful for </source>
        <translation>デフォルト設定を保存できませんでした: </translation>
    </message>
</context>
<context>
    <name>SettingsForm</name>
    <message>
        <source>Reset %1</source>
        <translation>%1をリセット</translation>
    </message>
</context>
<context>
    <name>SettingsLayer</name>
    <message>
        <source>Layer</source>
        <translation>レイヤー</translation>
    </message>
</context>
<context>
    <name>SettingsLocationDialog</name>
    <message>
        <source>Choose Folder Locations</source>
        <translation>フォルダーの場所を選択</translation>
    </message>
    <message>
        <source>Glintmark 2 Settings Folder:</source>
        <translation>Glintmark 2の設定フォルダー:</translation>
    </message>
    <message>
        <source>Glintmark 2 maintains a folder for your settings, cache, and user data.  This folder can become quite large and is accessed frequently by the program.

By default, this folder is located relative to your home folder. If you would like to choose an alternate location, select it now.

You can change this location at a later time, but it is recommended that you keep it in the original location. Relocating it later will reset the data in the folder.

If you decide to use an alternate location, please choose one located on a fast drive with lots of free space.</source>
        <translation>Glintmark 2は、設定、キャッシュ、ユーザーデータ用のフォルダーを管理します。このフォルダーは非常に大きくなることがあり、プログラムから頻繁にアクセスされます。

デフォルトでは、このフォルダーはホームフォルダーの中に作成されます。別の場所にする場合は、ここで選択してください。

この場所は後で変更できますが、最初の場所のままにしておくことをお勧めします。後で移動すると、フォルダー内のデータがリセットされます。

別の場所を使用する場合は、空き容量が十分にある高速なドライブを選んでください。</translation>
    </message>
    <message>
        <source>...</source>
        <translation>...</translation>
    </message>
    <message>
        <source>Glintmark 2 Catalog Location:</source>
        <translation>Glintmark 2のカタログの場所:</translation>
    </message>
    <message>
        <source>Glintmark 2 also creates a default catalog folder for imported images. By default, this folder is created in your user &quot;Pictures&quot; folder.  You can create more catalogs in other locations later.</source>
        <translation>Glintmark 2は、読み込んだ画像用のデフォルトのカタログフォルダーも作成します。デフォルトでは、このフォルダーはユーザーの「ピクチャ」フォルダーに作成されます。後で、別の場所にカタログを追加できます。</translation>
    </message>
</context>
<context>
    <name>SettingsReceiver</name>
    <message>
        <source>Reset all adjustments</source>
        <translation>すべての調整をリセット</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>レンズを認識</translation>
    </message>
</context>
<context>
    <name>SettingsRegion</name>
    <message>
        <source>Circle</source>
        <translation>円形</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>多角形</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>曲線</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>ブラシ</translation>
    </message>
    <message>
        <source>Polygon Clone</source>
        <translation>多角形クローン</translation>
    </message>
    <message>
        <source>Curve Clone</source>
        <translation>曲線クローン</translation>
    </message>
    <message>
        <source>Circle Clone</source>
        <translation>円形クローン</translation>
    </message>
    <message>
        <source>Polygon Heal</source>
        <translation>多角形修復</translation>
    </message>
    <message>
        <source>Curve Heal</source>
        <translation>曲線修復</translation>
    </message>
    <message>
        <source>Circle Heal</source>
        <translation>円形修復</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Adjust</source>
        <translation>調整</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>カラー</translation>
    </message>
    <message>
        <source>Detail</source>
        <translation>ディテール</translation>
    </message>
    <message>
        <source>Geometry</source>
        <translation>ジオメトリ</translation>
    </message>
    <message>
        <source>Effects</source>
        <translation>効果</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>メタデータ</translation>
    </message>
    <message>
        <source>Plugins</source>
        <translation>プラグイン</translation>
    </message>
    <message>
        <source>Tools</source>
        <translation>ツール</translation>
    </message>
    <message>
        <source>Sliders change the %1 selected photos</source>
        <translation>スライダーは選択した写真%1枚に適用されます</translation>
    </message>
</context>
<context>
    <name>ShapeContextView</name>
    <message>
        <source>Feather</source>
        <translation>ぼかし</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>ぼかしのサイズを変更</translation>
    </message>
</context>
<context>
    <name>Sharpening</name>
    <message>
        <source>Sharpening</source>
        <translation>シャープネス</translation>
    </message>
    <message>
        <source>Sharpen</source>
        <translation>シャープネスを適用</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>適用量</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Finer differences stay as they are</source>
        <translation>これより細かい差はそのままになります</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>しきい値</translation>
    </message>
</context>
<context>
    <name>ShortcutSettingsModel</name>
    <message>
        <source>( none )</source>
        <translation>( なし )</translation>
    </message>
    <message>
        <source>Action</source>
        <translation>操作</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>ショートカット</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>既存のショートカットを置き換えますか?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>このショートカットはすでに%1に割り当てられています</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>置き換え</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>キーボードショートカット</translation>
    </message>
    <message>
        <source>The shortcuts could not be saved: %1</source>
        <translation>ショートカットを保存できませんでした: %1</translation>
    </message>
</context>
<context>
    <name>ShortcutWidget</name>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>キーボードショートカット</translation>
    </message>
    <message>
        <source>Save...</source>
        <translation>保存...</translation>
    </message>
    <message>
        <source>Load...</source>
        <translation>読み込み...</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>デフォルト</translation>
    </message>
    <message>
        <source>Save Shortcuts to File</source>
        <translation>ショートカットをファイルに保存</translation>
    </message>
    <message>
        <source>XML files (*.xml)</source>
        <translation>XMLファイル (*.xml)</translation>
    </message>
    <message>
        <source>Open Shortcuts file</source>
        <translation>ショートカットファイルを開く</translation>
    </message>
</context>
<context>
    <name>SlideshowWindow</name>
    <message>
        <source>Glintmark 2 Slideshow Settings</source>
        <translation>Glintmark 2 スライドショー設定</translation>
    </message>
</context>
<context>
    <name>SoftProofingPreferencesWidget</name>
    <message>
        <source>Soft Proofing Color Profiles</source>
        <translation>ソフトプルーフのカラープロファイル</translation>
    </message>
    <message>
        <source>Add Profile...</source>
        <translation>プロファイルを追加...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>現在の項目を削除</translation>
    </message>
    <message>
        <source>Select a color profile to add to the soft proofing list</source>
        <translation>ソフトプルーフのリストに追加するカラープロファイルを選択</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>カラープロファイル (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Not a valid output profile.</source>
        <translation>有効な出力プロファイルではありません。</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>ソフトプルーフ</translation>
    </message>
    <message>
        <source>The list of profiles could not be saved.</source>
        <translation>プロファイルのリストを保存できませんでした。</translation>
    </message>
</context>
<context>
    <name>SortControls</name>
    <message>
        <source>Select Sorting</source>
        <translation>並べ替えを選択</translation>
    </message>
    <message>
        <source>Sort Ascending or Descending</source>
        <translation>昇順/降順に並べ替え</translation>
    </message>
</context>
<context>
    <name>SortFields</name>
    <message>
        <source>Name</source>
        <translation>名前</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>日付</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>レーティング</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>ラベル</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>フラグ</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>カスタム</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>焦点距離</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>シャッタースピード</translation>
    </message>
    <message>
        <source>F-Number</source>
        <translation>F値</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>フラッシュ</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>測光モード</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>ホワイトバランスモード</translation>
    </message>
</context>
<context>
    <name>StackCommand</name>
    <message>
        <source>Stack versions</source>
        <translation>バージョンをスタック</translation>
    </message>
</context>
<context>
    <name>StepLine</name>
    <message>
        <source> Failed</source>
        <translation> 失敗</translation>
    </message>
</context>
<context>
    <name>StraightenTool</name>
    <message>
        <source>Straighten angle %1</source>
        <translation>傾き補正の角度 %1</translation>
    </message>
</context>
<context>
    <name>SystemInfoDialog</name>
    <message>
        <source>System Info</source>
        <translation>システム情報</translation>
    </message>
    <message>
        <source>License</source>
        <translation>ライセンス</translation>
    </message>
    <message>
        <source>Legal Info</source>
        <translation>法的情報</translation>
    </message>
</context>
<context>
    <name>ThumbOrderCommand</name>
    <message>
        <source>Thumbnail Order</source>
        <translation>サムネイルの順序</translation>
    </message>
    <message>
        <source>Unable to drag and drop thumbnails.</source>
        <translation>サムネイルを移動できません。</translation>
    </message>
</context>
<context>
    <name>ThumbView</name>
    <message>
        <source>Untag</source>
        <translation>フラグをクリア</translation>
    </message>
    <message>
        <source>Tag</source>
        <translation>採用</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>不採用</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>選択</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>すべて選択</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>閉じる</translation>
    </message>
    <message>
        <source>Expand</source>
        <translation>展開</translation>
    </message>
    <message>
        <source>Edit with Glintmark HDR</source>
        <translation>Glintmark HDRで編集</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>設定</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>バージョン</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>スタック</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Turn off the filter to arrange photos.</source>
        <translation>写真を並べ替えるには、フィルターをオフにしてください。</translation>
    </message>
    <message>
        <source>Choose a single folder to arrange its photos.</source>
        <translation>写真を並べ替えるには、フォルダーを1つだけ選択してください。</translation>
    </message>
    <message>
        <source>Turn off Show Subfolders to arrange photos.</source>
        <translation>写真を並べ替えるには、「サブフォルダーを表示」をオフにしてください。</translation>
    </message>
    <message>
        <source>Show all photos of the folder to arrange them.</source>
        <translation>写真を並べ替えるには、フォルダーのすべての写真を表示してください。</translation>
    </message>
</context>
<context>
    <name>ThumbZoomBar</name>
    <message>
        <source>Thumb Zoom Toolbar</source>
        <translation>サムネイルズームツールバー</translation>
    </message>
    <message>
        <source>Thumbnail Size</source>
        <translation>サムネイルサイズ</translation>
    </message>
</context>
<context>
    <name>ToggleStackCommand</name>
    <message>
        <source>Toggle stacks</source>
        <translation>スタックを開閉</translation>
    </message>
</context>
<context>
    <name>ToolControl</name>
    <message>
        <source>Reset %1</source>
        <translation>%1をリセット</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
</context>
<context>
    <name>TopToolBar</name>
    <message>
        <source>Top Toolbar</source>
        <translation>上部ツールバー</translation>
    </message>
</context>
<context>
    <name>UberPopupMenu</name>
    <message>
        <source>Move panel left</source>
        <translation>パネルを左に移動</translation>
    </message>
    <message>
        <source>Move panel right</source>
        <translation>パネルを右に移動</translation>
    </message>
    <message>
        <source>Reset Panels</source>
        <translation>パネルをリセット</translation>
    </message>
</context>
<context>
    <name>UberWindow</name>
    <message>
        <source>To see photos, choose File &gt; Import Photos from Folder...</source>
        <translation>写真を表示するには、「ファイル &gt; フォルダーから写真を読み込み...」を選択してください。</translation>
    </message>
    <message>
        <source>No photos match your search.</source>
        <translation>検索に一致する写真はありません。</translation>
    </message>
    <message>
        <source>The filter hides all photos here.</source>
        <translation>フィルターにより、ここの写真はすべて非表示です。</translation>
    </message>
    <message>
        <source>Show them</source>
        <translation>表示する</translation>
    </message>
    <message>
        <source>There are no photos directly in this folder.</source>
        <translation>このフォルダーの直下に写真はありません。</translation>
    </message>
    <message>
        <source>Show the photos in its subfolders</source>
        <translation>サブフォルダー内の写真を表示</translation>
    </message>
    <message>
        <source>No catalog is open. Choose File &gt; Open Catalog... or File &gt; New Catalog...</source>
        <translation>開いているカタログがありません。「ファイル &gt; カタログを開く...」または「ファイル &gt; 新規カタログ...」を選択してください。</translation>
    </message>
    <message>
        <source>Choose one of the folders below it.</source>
        <translation>この中にあるフォルダーを1つ選択してください。</translation>
    </message>
    <message>
        <source>Only photos with %1 are shown.</source>
        <translation>%1の写真だけが表示されています。</translation>
    </message>
    <message>
        <source>Show all</source>
        <translation>すべて表示</translation>
    </message>
</context>
<context>
    <name>UnStackCommand</name>
    <message>
        <source>Unstack versions</source>
        <translation>バージョンのスタックを解除</translation>
    </message>
</context>
<context>
    <name>UserFile</name>
    <message>
        <source>Changes Not Saved</source>
        <translation>変更は保存されていません</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be written: %2</source>
        <translation>「%1」に書き込めません: %2</translation>
    </message>
    <message>
        <source>it is another kind of file</source>
        <translation>別の種類のファイルです</translation>
    </message>
    <message>
        <source>line %1: %2</source>
        <translation>%1行目: %2</translation>
    </message>
    <message>
        <source>Unreadable File</source>
        <translation>読み取れないファイル</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be read (%2).</source>
        <translation>「%1」を読み取れません(%2)。</translation>
    </message>
    <message>
        <source>Glintmark creates a new one and keeps the old one as &quot;%1&quot;.</source>
        <translation>Glintmarkは新しいファイルを作成し、古いファイルを「%1」として残します。</translation>
    </message>
</context>
<context>
    <name>UserPrompt</name>
    <message>
        <source>Yes</source>
        <translation>はい</translation>
    </message>
    <message>
        <source>No</source>
        <translation>いいえ</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>再試行</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
</context>
<context>
    <name>ViewCommands</name>
    <message>
        <source>Magnifier</source>
        <translation>ルーペ</translation>
    </message>
</context>
<context>
    <name>Vignette</name>
    <message>
        <source>Vignette</source>
        <translation>ビネット</translation>
    </message>
    <message>
        <source>Darker or lighter corners</source>
        <translation>四隅を暗くまたは明るくします</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>適用量</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>半径</translation>
    </message>
    <message>
        <source>Correct Vignette</source>
        <translation>ビネットを補正</translation>
    </message>
</context>
<context>
    <name>WaitForShutDownDialog</name>
    <message>
        <source>Glintmark</source>
        <translation>Glintmark</translation>
    </message>
    <message>
        <source>Glintmark 2 is busy shutting down properly. Please wait until the shutdown is complete.</source>
        <translation>Glintmark 2の終了処理を行っています。終了するまでお待ちください。</translation>
    </message>
</context>
<context>
    <name>WarningWidget</name>
    <message>
        <source>Heading</source>
        <translation>見出し</translation>
    </message>
    <message>
        <source>Message</source>
        <translation>メッセージ</translation>
    </message>
    <message>
        <source>Do not show me this message again.</source>
        <translation>今後このメッセージを表示しない。</translation>
    </message>
    <message>
        <source>Yes</source>
        <translation>はい</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
</context>
<context>
    <name>WhiteBalance</name>
    <message>
        <source>White Balance</source>
        <translation>ホワイトバランス</translation>
    </message>
    <message>
        <source>Light</source>
        <translation>光源</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>撮影時の設定</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>晴れ</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>曇り</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>日陰</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>白熱灯</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>蛍光灯</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>フラッシュ</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>クリックWB</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>カスタムケルビン</translation>
    </message>
    <message>
        <source>Click the photo where it should be neutral grey</source>
        <translation>写真の中で、無彩色のグレーになるべき部分をクリックしてください</translation>
    </message>
    <message>
        <source>Temperature</source>
        <translation>色温度</translation>
    </message>
    <message>
        <source> K</source>
        <translation> K</translation>
    </message>
    <message>
        <source>From green to magenta</source>
        <translation>グリーンからマゼンタまで</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>色かぶり</translation>
    </message>
</context>
<context>
    <name>WorkLineItemWidget</name>
    <message>
        <source>Pause after current items are finished</source>
        <translation>現在の項目が完了したら一時停止</translation>
    </message>
    <message>
        <source>Cancel after current items are finished</source>
        <translation>現在の項目が完了したらキャンセル</translation>
    </message>
</context>
<context>
    <name>XmpManager</name>
    <message>
        <source>Save Settings</source>
        <translation>設定を保存</translation>
    </message>
    <message>
        <source>Export XMP</source>
        <translation>XMPを書き出し</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The settings of photos there can&apos;t be saved next to them.</source>
        <translation>%1のあるディスクがいっぱいです。そこにある写真の設定を、写真と同じ場所に保存できません。</translation>
    </message>
    <message>
        <source>The settings of these files could not be saved next to them:
%1</source>
        <translation>次のファイルの設定を、ファイルと同じ場所に保存できませんでした:
%1</translation>
    </message>
    <message>
        <source>They are kept in the catalog.</source>
        <translation>設定はカタログに保存されています。</translation>
    </message>
</context>
<context>
    <name>ZoltriMainWindow</name>
    <message>
        <source>Confirm Quit</source>
        <translation>終了の確認</translation>
    </message>
    <message>
        <source>Glintmark 2 is still processing your images.  Quitting Glintmark will end all processing. Are you sure you want to quit?</source>
        <translation>Glintmark 2は画像を処理中です。Glintmarkを終了すると、すべての処理が終了します。終了しますか?</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>選択</translation>
    </message>
    <message>
        <source>Open File</source>
        <translation>ファイルを開く</translation>
    </message>
    <message>
        <source>These files can&apos;t be opened:</source>
        <translation>次のファイルを開けません:</translation>
    </message>
    <message>
        <source>Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don&apos;t erase any memory card before all is complete. Are you sure you want to quit?</source>
        <translation>Glintmarkは画像を処理中です。終わっていない処理は、次にGlintmarkを起動したときに続行します。すべて終わるまで、メモリーカードを消去しないでください。終了しますか?</translation>
    </message>
</context>
<context>
    <name>ZoltriMenuBar</name>
    <message>
        <source>Export</source>
        <translation>書き出し</translation>
    </message>
    <message>
        <source>Export with Batch Preset</source>
        <translation>バッチプリセットで書き出し</translation>
    </message>
    <message>
        <source>Cursor Mode</source>
        <translation>カーソルモード</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>回転</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>露出</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>ホワイトバランス</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>レーティング</translation>
    </message>
    <message>
        <source>Labels</source>
        <translation>ラベル</translation>
    </message>
    <message>
        <source>Flags</source>
        <translation>フラグ</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>設定</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>バージョン</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>スタック</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Magnifier Sizing</source>
        <translation>ルーペのサイズ</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>ズーム</translation>
    </message>
    <message>
        <source>&amp;Toolbars</source>
        <translation>ツールバー(&amp;T)</translation>
    </message>
    <message>
        <source>&amp;File</source>
        <translation>ファイル(&amp;F)</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>編集(&amp;E)</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>表示(&amp;V)</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>ヘルプ(&amp;H)</translation>
    </message>
    <message>
        <source>Soft Proofing Profile</source>
        <translation>ソフトプルーフのプロファイル</translation>
    </message>
</context>
<context>
    <name>ZoltriToolBar</name>
    <message>
        <source>Glintmark 2 Toolbar</source>
        <translation>Glintmark 2 ツールバー</translation>
    </message>
    <message>
        <source>Image Zoom</source>
        <translation>画像のズーム</translation>
    </message>
    <message>
        <source>
You must create a Layer in order to add regions.</source>
        <translation>
領域を追加するには、レイヤーを作成する必要があります。</translation>
    </message>
    <message>
        <source>Region Cursors</source>
        <translation>領域カーソル</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>円形</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>多角形</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>曲線</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>ブラシ</translation>
    </message>
</context>
</TS>
