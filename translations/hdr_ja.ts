<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="ja" sourcelanguage="en">
<context>
    <name>AdjustmentsControlPanel</name>
    <message>
        <source>Preview results</source>
        <translation>結果をプレビュー</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>ホワイトバランス</translation>
    </message>
    <message>
        <source>Dropper tool</source>
        <translation>スポイトツール</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>自動</translation>
    </message>
    <message>
        <source>Natural detail</source>
        <translation>自然なディテール</translation>
    </message>
    <message>
        <source>Creative detail</source>
        <translation>個性的なディテール</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>リセット</translation>
    </message>
    <message>
        <source>B&amp;&amp;W</source>
        <translation>白黒</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>カラー</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>色温度:</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>色かぶり:</translation>
    </message>
    <message>
        <source>Vibrancy:</source>
        <translation>自然な彩度:</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>コントラスト:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>ハイライト:</translation>
    </message>
    <message>
        <source>Midtones:</source>
        <translation>中間調:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>シャドウ:</translation>
    </message>
    <message>
        <source>Local highlights:</source>
        <translation>局所ハイライト:</translation>
    </message>
    <message>
        <source>Local midtones:</source>
        <translation>局所中間調:</translation>
    </message>
    <message>
        <source>Local shadows:</source>
        <translation>局所シャドウ:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>強さ:</translation>
    </message>
    <message>
        <source>Blocks (x by x):</source>
        <translation>ブロック(x × x):</translation>
    </message>
    <message>
        <source>Step 2: HDR Adjustments</source>
        <translation>ステップ2: HDR調整</translation>
    </message>
    <message>
        <source>Use the tools below to adjust the color and tone of your HDR image.</source>
        <translation>下のツールを使って、HDR画像の色と階調を調整します。</translation>
    </message>
</context>
<context>
    <name>AdjustmentsNavigateItem</name>
    <message>
        <source>Create HDR file</source>
        <translation>HDRファイルを作成</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>戻る</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1はすでにあります。置き換えられます。</translation>
    </message>
    <message>
        <source>save HDR file</source>
        <translation>HDRファイルを保存</translation>
    </message>
</context>
<context>
    <name>BatchProcessControlPanel</name>
    <message>
        <source>Batch Process</source>
        <translation>一括処理</translation>
    </message>
    <message>
        <source>You can group photos by number or by shooting time and batch process the groups with the selected HDR preset.</source>
        <translation>写真を枚数または撮影時刻でグループに分け、選択したHDRプリセットでグループを一括処理できます。</translation>
    </message>
    <message>
        <source>Browse for Folder</source>
        <translation>フォルダーを参照</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>8 bit TIFF</source>
        <translation>8ビットTIFF</translation>
    </message>
    <message>
        <source>16 bit TIFF</source>
        <translation>16ビットTIFF</translation>
    </message>
    <message>
        <source>JPEG quality:</source>
        <translation>JPEG画質:</translation>
    </message>
    <message>
        <source>Save .hdr file</source>
        <translation>.hdrファイルを保存</translation>
    </message>
    <message>
        <source>Save processed files in:</source>
        <translation>処理したファイルの保存先:</translation>
    </message>
    <message>
        <source>Save as:</source>
        <translation>保存形式:</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>セット</translation>
    </message>
    <message>
        <source>Time</source>
        <translation>時刻</translation>
    </message>
    <message>
        <source>Photos per set</source>
        <translation>1セットの写真数</translation>
    </message>
    <message>
        <source>Seconds per group</source>
        <translation>1グループの秒数</translation>
    </message>
    <message>
        <source>Group photos by:</source>
        <translation>写真のグループ分け:</translation>
    </message>
    <message>
        <source>Auto-align</source>
        <translation>自動位置合わせ</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>輪郭基準</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>特徴基準</translation>
    </message>
    <message>
        <source>Auto crop</source>
        <translation>自動トリミング</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>方法:</translation>
    </message>
</context>
<context>
    <name>BatchProcessResultDialog</name>
    <message>
        <source>Batch Merge</source>
        <translation>一括合成</translation>
    </message>
    <message>
        <source>Go to files</source>
        <translation>ファイルの場所へ</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>閉じる</translation>
    </message>
</context>
<context>
    <name>BatchProcessWindow</name>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Process</source>
        <translation>処理</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>停止</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>次の写真を読み取れません:</translation>
    </message>
    <message>
        <source>Some photos do not have time information. Please choose another grouping option</source>
        <translation>時刻情報のない写真があります。別のグループ分け方法を選択してください</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; can&apos;t be created.</source>
        <translation>フォルダー「%1」を作成できません。</translation>
    </message>
</context>
<context>
    <name>BrushToolWidget</name>
    <message>
        <source>Text</source>
        <translation>テキスト</translation>
    </message>
    <message>
        <source>Large Thumbnails</source>
        <translation>大きいサムネイル</translation>
    </message>
    <message>
        <source>Small Thumbnails</source>
        <translation>小さいサムネイル</translation>
    </message>
    <message>
        <source>View Types</source>
        <translation>表示タイプ</translation>
    </message>
    <message>
        <source>%1
Size:%2,Hardness:%3,Step:%4
Density:%5,Thickness:%6,Rotation:%7
Shape:%8</source>
        <translation>%1
サイズ:%2、硬さ:%3、間隔:%4
密度:%5、太さ:%6、回転:%7
形状:%8</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>円</translation>
    </message>
    <message>
        <source>Rectangle</source>
        <translation>長方形</translation>
    </message>
</context>
<context>
    <name>CloneBrushToolPanel</name>
    <message>
        <source>Clone Brush: Right-click on any image to select source, then click and drag to clone.</source>
        <translation>クローンブラシ: 画像を右クリックしてクローン元を選択し、クリックしてドラッグするとクローンを描画します。</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>円</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>正方形</translation>
    </message>
    <message>
        <source>Shape:</source>
        <translation>形状:</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>サイズ:</translation>
    </message>
    <message>
        <source>Hardness:</source>
        <translation>硬さ:</translation>
    </message>
    <message>
        <source>Opacity:</source>
        <translation>不透明度:</translation>
    </message>
    <message>
        <source>Step:</source>
        <translation>間隔:</translation>
    </message>
    <message>
        <source>Density:</source>
        <translation>密度:</translation>
    </message>
    <message>
        <source>Thickness:</source>
        <translation>太さ:</translation>
    </message>
    <message>
        <source>Rotation:</source>
        <translation>回転:</translation>
    </message>
    <message>
        <source>Blend mode:</source>
        <translation>ブレンドモード:</translation>
    </message>
    <message>
        <source>
Right-click to select source.
</source>
        <translation>
右クリックしてクローン元を選択してください。
</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>通常</translation>
    </message>
    <message>
        <source>Darken</source>
        <translation>比較(暗)</translation>
    </message>
    <message>
        <source>Lighten</source>
        <translation>比較(明)</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>色相</translation>
    </message>
    <message>
        <source>Hue (Legacy)</source>
        <translation>色相(旧)</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>彩度</translation>
    </message>
    <message>
        <source>Saturation (Legacy)</source>
        <translation>彩度(旧)</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>カラー</translation>
    </message>
    <message>
        <source>Color (Legacy)</source>
        <translation>カラー(旧)</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>輝度</translation>
    </message>
    <message>
        <source>Luminance (Legacy)</source>
        <translation>輝度(旧)</translation>
    </message>
    <message>
        <source>Multiply</source>
        <translation>乗算</translation>
    </message>
    <message>
        <source>Screen</source>
        <translation>スクリーン</translation>
    </message>
    <message>
        <source>Dissolve</source>
        <translation>ディザ合成</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>オーバーレイ</translation>
    </message>
    <message>
        <source>HardLight</source>
        <translation>ハードライト</translation>
    </message>
    <message>
        <source>SoftLight</source>
        <translation>ソフトライト</translation>
    </message>
    <message>
        <source>Difference</source>
        <translation>差の絶対値</translation>
    </message>
    <message>
        <source>Dodge</source>
        <translation>覆い焼き</translation>
    </message>
    <message>
        <source>Burn</source>
        <translation>焼き込み</translation>
    </message>
    <message>
        <source>Exclusion</source>
        <translation>除外</translation>
    </message>
    <message>
        <source>Paint Behind</source>
        <translation>背面に描画</translation>
    </message>
    <message>
        <source>Continuous</source>
        <translation>連続</translation>
    </message>
    <message>
        <source>Aligned mode</source>
        <translation>位置を揃える</translation>
    </message>
    <message>
        <source>A stroke covers evenly, even where it crosses itself</source>
        <translation>ストロークは、重なる部分も均一に塗られます</translation>
    </message>
    <message>
        <source>The source keeps moving with the brush from stroke to stroke</source>
        <translation>クローン元は、次のストロークでもブラシに合わせて移動します</translation>
    </message>
</context>
<context>
    <name>CloseDialog</name>
    <message>
        <source>Close All Files</source>
        <translation>すべてのファイルを閉じる</translation>
    </message>
    <message>
        <source>Save Selected</source>
        <translation>選択を保存</translation>
    </message>
    <message>
        <source>Close All</source>
        <translation>すべて閉じる</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>ヘルプ</translation>
    </message>
    <message>
        <source>Modified open documents to be saved:</source>
        <translation>保存する変更済みファイル:</translation>
    </message>
    <message>
        <source>Changes to unchecked documents will be lost.</source>
        <translation>チェックしていないファイルの変更は失われます。</translation>
    </message>
</context>
<context>
    <name>ColorWell</name>
    <message>
        <source>Hex={%0,%1,%2}</source>
        <translation>Hex={%0,%1,%2}</translation>
    </message>
</context>
<context>
    <name>ColoredImageManipulateToolBar</name>
    <message>
        <source>Rotate Left</source>
        <translation>左に回転</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees counterclockwise</source>
        <translation>すべてのレイヤーを左に90度回転</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>右に回転</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees clockwise</source>
        <translation>すべてのレイヤーを右に90度回転</translation>
    </message>
    <message>
        <source>Undo (Alt+Backspace; Ctrl+Z)</source>
        <translation>元に戻す (Alt+Backspace; Ctrl+Z)</translation>
    </message>
    <message>
        <source>Undo the last command</source>
        <translation>直前の操作を元に戻します</translation>
    </message>
    <message>
        <source>Redo (Shift+Alt+Backspace; Ctrl+Alt+Z)</source>
        <translation>やり直し (Shift+Alt+Backspace; Ctrl+Alt+Z)</translation>
    </message>
    <message>
        <source>Redo the last command</source>
        <translation>直前に元に戻した操作をやり直します</translation>
    </message>
</context>
<context>
    <name>Colorpicker</name>
    <message>
        <source>Other</source>
        <translation>その他</translation>
    </message>
</context>
<context>
    <name>CropBottomToolBar</name>
    <message>
        <source>Apply</source>
        <translation>適用</translation>
    </message>
    <message>
        <source>Apply the crop</source>
        <translation>トリミングを適用します</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>クリア</translation>
    </message>
    <message>
        <source>Clear the crop rectangle</source>
        <translation>トリミング枠をクリアします</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>三分割法</translation>
    </message>
    <message>
        <source>Show Rule of Thirds</source>
        <translation>三分割法を表示</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>トリミング枠を回転</translation>
    </message>
    <message>
        <source>Rotate the crop rectangle</source>
        <translation>トリミング枠を回転します</translation>
    </message>
</context>
<context>
    <name>CropTool</name>
    <message>
        <source>Apply</source>
        <translation>適用</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>クリア</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>トリミング枠を回転</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>三分割法</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Maintain aspect ratio</source>
        <translation>縦横比を維持</translation>
    </message>
    <message>
        <source>Crop Tool: Click and drag to draw crop rectangle. Right-click to clear.</source>
        <translation>トリミングツール: クリックしてドラッグし、トリミング枠を描きます。右クリックでクリアします。</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>プリセット:</translation>
    </message>
    <message>
        <source>Width:</source>
        <translation>幅:</translation>
    </message>
    <message>
        <source>Height:</source>
        <translation>高さ:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>角度:</translation>
    </message>
</context>
<context>
    <name>CurveProfileBox</name>
    <message>
        <source>Auto Select</source>
        <translation>自動選択</translation>
    </message>
</context>
<context>
    <name>FineTuneControlPanel</name>
    <message>
        <source>Step 3: Fine-Tune</source>
        <translation>ステップ3: 微調整</translation>
    </message>
    <message>
        <source>Crop Tool (R)</source>
        <translation>トリミングツール (R)</translation>
    </message>
    <message>
        <source>Crop Tool: Use to eliminate or crop areas of an image</source>
        <translation>トリミングツール: 画像の一部を切り取ります</translation>
    </message>
    <message>
        <source>Straighten Tool</source>
        <translation>傾き補正ツール</translation>
    </message>
    <message>
        <source>Straighten Tool: Use to rotate or straighten images</source>
        <translation>傾き補正ツール: 画像を回転したり、傾きを補正したりします</translation>
    </message>
    <message>
        <source>Red Eye Tool</source>
        <translation>赤目ツール</translation>
    </message>
    <message>
        <source>Red Eye Tool: Use to remove red eye</source>
        <translation>赤目ツール: 赤目を補正します</translation>
    </message>
    <message>
        <source>Makeover Tool</source>
        <translation>メイクツール</translation>
    </message>
    <message>
        <source>Makeover Tool: Use to improve facial characteristics</source>
        <translation>メイクツール: 顔の印象を整えます</translation>
    </message>
    <message>
        <source>Clone Brush (C)</source>
        <translation>クローンブラシ (C)</translation>
    </message>
    <message>
        <source>Clone Brush: Use to create brush strokes that duplicate part of an image</source>
        <translation>クローンブラシ: 画像の一部を複製するブラシストロークを描きます</translation>
    </message>
    <message>
        <source>Suggest Settings</source>
        <translation>設定を提案</translation>
    </message>
    <message>
        <source>Brightness:</source>
        <translation>明るさ:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>シャドウ:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>ハイライト:</translation>
    </message>
    <message>
        <source>Saturation:</source>
        <translation>彩度:</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>色温度:</translation>
    </message>
    <message>
        <source>Cooler</source>
        <translation>寒色</translation>
    </message>
    <message>
        <source>Warmer</source>
        <translation>暖色</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>色かぶり:</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>グリーン</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>パープル</translation>
    </message>
    <message>
        <source>Radius:</source>
        <translation>半径:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>強さ:</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>オーバーレイ</translation>
    </message>
    <message>
        <source>Hard Light</source>
        <translation>ハードライト</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>ソフトライト</translation>
    </message>
    <message>
        <source>Blend Mode:</source>
        <translation>ブレンドモード:</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>ホワイトバランス</translation>
    </message>
    <message>
        <source>Brightness/Contrast</source>
        <translation>明るさ/コントラスト</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>コントラスト:</translation>
    </message>
    <message>
        <source>Fill Light/Clarity</source>
        <translation>補助光/明瞭度</translation>
    </message>
    <message>
        <source>Fill Light:</source>
        <translation>補助光:</translation>
    </message>
    <message>
        <source>Clarity:</source>
        <translation>明瞭度:</translation>
    </message>
    <message>
        <source>Local Tone Mapping</source>
        <translation>ローカルトーンマッピング</translation>
    </message>
    <message>
        <source>Block Size:</source>
        <translation>ブロックサイズ:</translation>
    </message>
    <message>
        <source>High Pass Sharpen</source>
        <translation>ハイパスシャープ</translation>
    </message>
    <message>
        <source>Digital Noise Removal</source>
        <translation>デジタルノイズ除去</translation>
    </message>
    <message>
        <source>Detail:</source>
        <translation>ディテール:</translation>
    </message>
    <message>
        <source>Correction blend:</source>
        <translation>補正のブレンド:</translation>
    </message>
    <message>
        <source>Sharpening:</source>
        <translation>シャープネス:</translation>
    </message>
    <message>
        <source>%1: For Help, press F1</source>
        <translation>%1: ヘルプを表示するにはF1キーを押してください</translation>
    </message>
    <message>
        <source>Adjust %1</source>
        <translation>%1を調整</translation>
    </message>
    <message>
        <source>Quick Fix</source>
        <translation>クイック補正</translation>
    </message>
</context>
<context>
    <name>FineTuneWindow</name>
    <message>
        <source>Back</source>
        <translation>戻る</translation>
    </message>
    <message>
        <source>Save and close</source>
        <translation>保存して閉じる</translation>
    </message>
    <message>
        <source>Image: %1 x %2 x %3 - %4 bits/channel</source>
        <translation>画像: %1 x %2 x %3 - %4ビット/チャンネル</translation>
    </message>
    <message>
        <source>Grey</source>
        <translation>グレー</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Save as</source>
        <translation>名前を付けて保存</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Because of the requirements of the specified file format, the saved file 
will have a bit depth of 24 (16.7 million colors). Would you like to continue?</source>
        <translation>指定したファイル形式の制約により、保存されるファイルの
ビット深度は24(1670万色)になります。続けますか?</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1はすでにあります。置き換えられます。</translation>
    </message>
    <message>
        <source>Image1</source>
        <translation>画像1</translation>
    </message>
    <message>
        <source>Save changes to %1?</source>
        <translation>%1への変更を保存しますか?</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>and %1 more</source>
        <translation>ほか%1件</translation>
    </message>
</context>
<context>
    <name>HDRFrame</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
</context>
<context>
    <name>ImageViewingToolBar</name>
    <message>
        <source>Zoom to 100%</source>
        <translation>100%表示</translation>
    </message>
    <message>
        <source>View the image normally, with no zoom factor</source>
        <translation>画像を等倍で表示します</translation>
    </message>
    <message>
        <source>Fit to Window</source>
        <translation>ウィンドウに合わせる</translation>
    </message>
    <message>
        <source>Zoom the current image to fit the window size</source>
        <translation>現在の画像をウィンドウのサイズに合わせて表示します</translation>
    </message>
    <message>
        <source>Zoom out</source>
        <translation>縮小</translation>
    </message>
    <message>
        <source>Zoom out (decreases apparent size)</source>
        <translation>縮小します(表示サイズが小さくなります)</translation>
    </message>
    <message>
        <source>Zoom in</source>
        <translation>拡大</translation>
    </message>
    <message>
        <source>Zoom in (increases apparent size)</source>
        <translation>拡大します(表示サイズが大きくなります)</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>パン</translation>
    </message>
    <message>
        <source>Pan Tool: Use to pan large images</source>
        <translation>パンツール: 大きな画像の表示位置を動かします</translation>
    </message>
</context>
<context>
    <name>MakeOverToolWidget</name>
    <message>
        <source>Strength:</source>
        <translation>強さ:</translation>
    </message>
    <message>
        <source>Brush Size:</source>
        <translation>ブラシサイズ:</translation>
    </message>
    <message>
        <source>Blemish Fixer</source>
        <translation>シミ除去</translation>
    </message>
    <message>
        <source>Makeover - Blemish Fixer Tool: Click to remove blemishes.</source>
        <translation>メイク - シミ除去ツール: クリックしてシミを取り除きます。</translation>
    </message>
    <message>
        <source>Toothbrush</source>
        <translation>歯ブラシ</translation>
    </message>
    <message>
        <source>Makeover - Toothbrush Tool: Click to whiten teeth.</source>
        <translation>メイク - 歯ブラシツール: クリックして歯を白くします。</translation>
    </message>
    <message>
        <source>Eye Drop</source>
        <translation>目薬</translation>
    </message>
    <message>
        <source>Makeover - Eye Drop Tool: Click to whiten eyes.</source>
        <translation>メイク - 目薬ツール: クリックして白目を白くします。</translation>
    </message>
    <message>
        <source>Suntan</source>
        <translation>日焼け</translation>
    </message>
    <message>
        <source>Makeover - Suntan Brush: Click and drag to apply suntan.</source>
        <translation>メイク - 日焼けブラシ: クリックしてドラッグし、日焼けした肌にします。</translation>
    </message>
    <message>
        <source>Thinify</source>
        <translation>スリム</translation>
    </message>
    <message>
        <source>Makeover - Thinify Tool: Click to make thinner.</source>
        <translation>メイク - スリムツール: クリックして細くします。</translation>
    </message>
</context>
<context>
    <name>MergeControlPanel</name>
    <message>
        <source>Auto crop</source>
        <translation>自動トリミング</translation>
    </message>
    <message>
        <source>Align</source>
        <translation>位置合わせ</translation>
    </message>
    <message>
        <source>Show brushstrokes</source>
        <translation>ブラシストロークを表示</translation>
    </message>
    <message>
        <source>Preview Alignment</source>
        <translation>位置合わせをプレビュー</translation>
    </message>
    <message>
        <source>EV interval:</source>
        <translation>EV間隔:</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>輪郭基準</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>特徴基準</translation>
    </message>
    <message>
        <source>Auto brush</source>
        <translation>自動ブラシ</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>クリア</translation>
    </message>
    <message>
        <source>Brush in</source>
        <translation>ブラシで追加</translation>
    </message>
    <message>
        <source>Brush out</source>
        <translation>ブラシで除外</translation>
    </message>
    <message>
        <source>Eraser</source>
        <translation>消しゴム</translation>
    </message>
    <message>
        <source>Alignment:</source>
        <translation>位置合わせ:</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>方法:</translation>
    </message>
    <message>
        <source>Custom editing:</source>
        <translation>カスタム編集:</translation>
    </message>
    <message>
        <source>Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke.</source>
        <translation>トレイのサムネイルをクリックし、プレビューウィンドウでブラシを使って領域を追加または除外します。ブラシストロークを修正または削除するには、消しゴムを使います。</translation>
    </message>
    <message>
        <source>Brush size:</source>
        <translation>ブラシサイズ:</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>カメラ応答曲線プロファイル:</translation>
    </message>
    <message>
        <source>Step 1: Merge</source>
        <translation>ステップ1: 合成</translation>
    </message>
    <message>
        <source>Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image.

For best results, vary only the shutter speed and keep the camera steady between shots.</source>
        <translation>同じ場面の写真を2枚以上合成して、露出の美しいハイダイナミックレンジ(HDR)画像を作成します。

最良の結果を得るには、シャッタースピードだけを変え、撮影の間カメラを動かさないでください。</translation>
    </message>
    <message>
        <source>If ghosts remain where someone moved, select one photo and brush that area in.</source>
        <translation>人が動いた場所にゴーストが残る場合は、写真を1枚選び、その部分をブラシで追加してください。</translation>
    </message>
</context>
<context>
    <name>PageFrame</name>
    <message>
        <source>Process</source>
        <translation>処理</translation>
    </message>
</context>
<context>
    <name>PresetsAccordion</name>
    <message>
        <source>Presets</source>
        <translation>プリセット</translation>
    </message>
    <message>
        <source>Save</source>
        <translation>保存</translation>
    </message>
    <message>
        <source>Preset Options</source>
        <translation>プリセットのオプション</translation>
    </message>
    <message>
        <source>Load</source>
        <translation>読み込み</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>削除</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>リセット</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>プリセットを保存</translation>
    </message>
    <message>
        <source>Preset name:</source>
        <translation>プリセット名:</translation>
    </message>
    <message>
        <source>	
You must type a file name.	
</source>
        <translation>	
ファイル名を入力してください。	
</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>開く</translation>
    </message>
    <message>
        <source>Optimization Files(*.hdrParams);;*.*</source>
        <translation>最適化ファイル(*.hdrParams);;*.*</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>All the presets that you have saved will be deleted and the default
presets will be stored. Continue?</source>
        <translation>保存したプリセットはすべて削除され、デフォルトの
プリセットに戻ります。続けますか?</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be deleted.</source>
        <translation>「%1」を削除できません。</translation>
    </message>
    <message>
        <source>Black and White</source>
        <translation>白黒</translation>
    </message>
    <message>
        <source>Black and White Dramatic</source>
        <translation>ドラマチックな白黒</translation>
    </message>
    <message>
        <source>Crisp Detail</source>
        <translation>くっきりディテール</translation>
    </message>
    <message>
        <source>Deep Sky</source>
        <translation>深い空</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>ドラマチック</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>自然</translation>
    </message>
    <message>
        <source>Open Shadows</source>
        <translation>明るいシャドウ</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>ソフトライト</translation>
    </message>
    <message>
        <source>Vivid</source>
        <translation>ビビッド</translation>
    </message>
    <message>
        <source>Warm Evening</source>
        <translation>暖かい夕暮れ</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>名前に「/」は使えません。</translation>
    </message>
</context>
<context>
    <name>PresetsToolWidget</name>
    <message>
        <source>Save preset</source>
        <translation>プリセットを保存</translation>
    </message>
    <message>
        <source>Reset to default</source>
        <translation>デフォルトにリセット</translation>
    </message>
    <message>
        <source>
There was an error trying to load your preset
</source>
        <translation>
プリセットの読み込み中にエラーが発生しました
</translation>
    </message>
    <message>
        <source>Small blend</source>
        <translation>小さいブレンド</translation>
    </message>
    <message>
        <source>Medium blend</source>
        <translation>中くらいのブレンド</translation>
    </message>
    <message>
        <source>Large blend</source>
        <translation>大きいブレンド</translation>
    </message>
    <message>
        <source>Free form</source>
        <translation>フリーフォーム</translation>
    </message>
    <message>
        <source>Original proportions</source>
        <translation>元の比率</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>正方形</translation>
    </message>
    <message>
        <source>Rotate 45 Left</source>
        <translation>左に45°回転</translation>
    </message>
    <message>
        <source>Rotate 45 Left with Crop</source>
        <translation>左に45°回転してトリミング</translation>
    </message>
    <message>
        <source>Rotate 45 Right</source>
        <translation>右に45°回転</translation>
    </message>
    <message>
        <source>Rotate 45 Right with Crop</source>
        <translation>右に45°回転してトリミング</translation>
    </message>
    <message>
        <source>+Default</source>
        <translation>+デフォルト</translation>
    </message>
    <message>
        <source>+Round 05</source>
        <translation>+円 05</translation>
    </message>
    <message>
        <source>+Round 10</source>
        <translation>+円 10</translation>
    </message>
    <message>
        <source>+Round 25</source>
        <translation>+円 25</translation>
    </message>
    <message>
        <source>+Round 50</source>
        <translation>+円 50</translation>
    </message>
    <message>
        <source>+Square 01</source>
        <translation>+四角 01</translation>
    </message>
    <message>
        <source>+Square 05</source>
        <translation>+四角 05</translation>
    </message>
    <message>
        <source>+Square 10</source>
        <translation>+四角 10</translation>
    </message>
    <message>
        <source>+Square 25</source>
        <translation>+四角 25</translation>
    </message>
    <message>
        <source>+Square 50</source>
        <translation>+四角 50</translation>
    </message>
</context>
<context>
    <name>ProcessingDialog</name>
    <message>
        <source>Cancel</source>
        <translation>キャンセル</translation>
    </message>
    <message>
        <source>Processing</source>
        <translation>処理中</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Glintmark HDR is already open.</source>
        <translation>Glintmark HDRはすでに開いています。</translation>
    </message>
    <message>
        <source>Not enough memory to complete this action. Please close one or more documents or applications and try again.</source>
        <translation>メモリが足りないため、この操作を完了できません。ファイルまたはアプリケーションをいくつか閉じて、もう一度お試しください。</translation>
    </message>
    <message>
        <source>The photos differ in size or kind.</source>
        <translation>写真のサイズまたは種類が異なります。</translation>
    </message>
    <message>
        <source>Results:
Files processed:%0
Files not processed:%1</source>
        <translation>結果:
処理したファイル:%0
処理しなかったファイル:%1</translation>
    </message>
    <message>
        <source>saved as %1</source>
        <translation>%1として保存しました</translation>
    </message>
    <message>
        <source>%1
can&apos;t be read</source>
        <translation>%1
を読み取れません</translation>
    </message>
    <message>
        <source>%1 sec</source>
        <translation>%1秒</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1秒</translation>
    </message>
    <message>
        <source>f/%1</source>
        <translation>f/%1</translation>
    </message>
    <message>
        <source>&quot;%1&quot; isn&apos;t a preset.</source>
        <translation>「%1」はプリセットではありません。</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>開く</translation>
    </message>
    <message>
        <source>All Files (*.*)</source>
        <translation>すべてのファイル (*.*)</translation>
    </message>
    <message>
        <source>PNG files ( *.png *.PNG )</source>
        <translation>PNGファイル ( *.png *.PNG )</translation>
    </message>
    <message>
        <source>RAW Camera Data(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)</source>
        <translation>RAWカメラデータ(*.dng *.crw *.cr2);;CRW Canon RAW(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax RAW(*.pef);;DCR Kodak RAW(*.dcr);;ORF Olympus RAW(*.orf);;RAF Fuji RAW(*.raf );;MRW Minolta RAW(*.mrw);;SRF Sony RAW(*.arw *.sr2 *.srf);;X3F Sigma RAW(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodakデジタルカメラファイル(*.k25 *kdc)</translation>
    </message>
    <message>
        <source>Current:</source>
        <translation>現在:</translation>
    </message>
    <message>
        <source>Original:</source>
        <translation>元の画像:</translation>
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
        <source>Unknown exception</source>
        <translation>不明なエラー</translation>
    </message>
    <message>
        <source>Unsupported Format</source>
        <translation>対応していない形式</translation>
    </message>
    <message>
        <source>Invalid Data</source>
        <translation>無効なデータ</translation>
    </message>
    <message>
        <source>File Not Found</source>
        <translation>ファイルが見つかりません</translation>
    </message>
    <message>
        <source>Load Image Failed</source>
        <translation>画像を読み込めませんでした</translation>
    </message>
    <message>
        <source>thumbnail read failed</source>
        <translation>サムネイルを読み取れませんでした</translation>
    </message>
    <message>
        <source>The picture is too large for a TIFF file.</source>
        <translation>画像が大きすぎてTIFFファイルにできません。</translation>
    </message>
    <message>
        <source>Null Image</source>
        <translation>空の画像</translation>
    </message>
    <message>
        <source>Open file failed</source>
        <translation>ファイルを開けませんでした</translation>
    </message>
    <message>
        <source>The photos don&apos;t overlap.</source>
        <translation>写真に重なる部分がありません。</translation>
    </message>
    <message>
        <source>The photos lie too far apart to be aligned.</source>
        <translation>写真のずれが大きすぎて位置合わせできません。</translation>
    </message>
    <message>
        <source>read failed</source>
        <translation>読み取りに失敗しました</translation>
    </message>
    <message>
        <source>not processed</source>
        <translation>未処理</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>ファイルが壊れています。画像の一部が欠けています。</translation>
    </message>
    <message>
        <source>What you have done here will be lost. Do you want to go on?</source>
        <translation>ここで行った作業は失われます。続けますか?</translation>
    </message>
    <message>
        <source>%1:</source>
        <translation>%1:</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
</context>
<context>
    <name>RedeyeToolPanel</name>
    <message>
        <source>Red Eye Tool: Click to remove red eye</source>
        <translation>赤目ツール: クリックして赤目を補正します</translation>
    </message>
    <message>
        <source>Size of Red-Eye:</source>
        <translation>赤目のサイズ:</translation>
    </message>
</context>
<context>
    <name>SavePresetDialog</name>
    <message>
        <source>Save Preset</source>
        <translation>プリセットを保存</translation>
    </message>
    <message>
        <source>Create Brush Tip</source>
        <translation>ブラシ先端を作成</translation>
    </message>
    <message>
        <source>Preset &amp;name:</source>
        <translation>プリセット名(&amp;N):</translation>
    </message>
    <message>
        <source>&amp;Author:</source>
        <translation>作成者(&amp;A):</translation>
    </message>
    <message>
        <source>&amp;Copyright:</source>
        <translation>著作権(&amp;C):</translation>
    </message>
    <message>
        <source>&amp;Description:</source>
        <translation>説明(&amp;D):</translation>
    </message>
    <message>
        <source>You must type a file name.</source>
        <translation>ファイル名を入力してください。</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>名前に「/」は使えません。</translation>
    </message>
</context>
<context>
    <name>SourcePage</name>
    <message>
        <source>The images could not be merged.</source>
        <translation>画像を合成できませんでした。</translation>
    </message>
</context>
<context>
    <name>SplitControlPanel</name>
    <message>
        <source>Split Photo</source>
        <translation>写真を分割</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>カメラ応答曲線プロファイル:</translation>
    </message>
    <message>
        <source>EV Interval</source>
        <translation>EV間隔</translation>
    </message>
    <message>
        <source>Center Exposure</source>
        <translation>中央の露出</translation>
    </message>
    <message>
        <source>Step 1: Split Photo</source>
        <translation>ステップ1: 写真を分割</translation>
    </message>
    <message>
        <source>Split a single RAW photo into three exposures and combine the results to create an HDR-style effect.</source>
        <translation>1枚のRAW写真を3つの露出に分割し、その結果を合成して、HDR風の画像を作成します。</translation>
    </message>
</context>
<context>
    <name>SplitNavigateItem</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Removing a thumbnail for a split photo removes the photo and all associated thumbnails from the tray.                                   
You can then choose a new photo by clicking the &quot;Add Photos&quot; button</source>
        <translation>分割した写真のサムネイルを削除すると、その写真と関連するすべてのサムネイルがトレイから削除されます。
その後、「写真を追加」ボタンをクリックして新しい写真を選べます</translation>
    </message>
    <message>
        <source>Removed</source>
        <translation>削除済み</translation>
    </message>
    <message>
        <source>You have changed your settings without clicking &quot;Split photo&quot; to apply the changes. Do you want to apply the changes before continuing?
</source>
        <translation>設定を変更しましたが、「写真を分割」をクリックして適用していません。続ける前に変更を適用しますか?
</translation>
    </message>
</context>
<context>
    <name>StatusBar</name>
    <message>
        <source>For Help, press F1</source>
        <translation>ヘルプを表示するにはF1キーを押してください</translation>
    </message>
    <message>
        <source>Press ESC to Abort</source>
        <translation>中止するにはESCキーを押してください</translation>
    </message>
</context>
<context>
    <name>StraightenToolPanel</name>
    <message>
        <source>Crop image</source>
        <translation>画像をトリミング</translation>
    </message>
    <message>
        <source>Apply</source>
        <translation>適用</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>リセット</translation>
    </message>
    <message>
        <source>Straighten Tool: Drag rotation points to surface that should be horizontal or vertical, then click Apply</source>
        <translation>傾き補正ツール: 水平または垂直にしたい面に回転ポイントをドラッグし、「適用」をクリックしてください</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>自動</translation>
    </message>
    <message>
        <source>Make vertical</source>
        <translation>垂直にする</translation>
    </message>
    <message>
        <source>Make horizontal</source>
        <translation>水平にする</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>プリセット:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>角度:</translation>
    </message>
    <message>
        <source>Mode:</source>
        <translation>モード:</translation>
    </message>
</context>
<context>
    <name>SystemMenu</name>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>ヘルプ</translation>
    </message>
    <message>
        <source>Minimize</source>
        <translation>最小化</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>元に戻す</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>最大化</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>閉じる</translation>
    </message>
</context>
<context>
    <name>ThumbnailGroupView</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>「写真を追加」をクリックしてファイルを追加してください。</translation>
    </message>
</context>
<context>
    <name>ThumbnailSlideBar</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>「写真を追加」をクリックしてファイルを追加してください。</translation>
    </message>
    <message>
        <source>Add Photos</source>
        <translation>写真を追加</translation>
    </message>
    <message>
        <source>Remove Photos</source>
        <translation>写真を削除</translation>
    </message>
</context>
<context>
    <name>ThumbnailToolBar</name>
    <message>
        <source>Add Photos</source>
        <translation>写真を追加</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>更新</translation>
    </message>
    <message>
        <source>Number of photos: %0</source>
        <translation>写真の数: %0</translation>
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
    <name>WelcomeDialog</name>
    <message>
        <source>Don&apos;t show this window again</source>
        <translation>今後このウィンドウを表示しない</translation>
    </message>
    <message>
        <source>Getting Started</source>
        <translation>はじめに</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>閉じる</translation>
    </message>
</context>
</TS>
