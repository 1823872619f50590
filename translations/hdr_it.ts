<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="it" sourcelanguage="en">
<context>
    <name>AdjustmentsControlPanel</name>
    <message>
        <source>Preview results</source>
        <translation>Anteprima risultati</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Bilanciamento bianco</translation>
    </message>
    <message>
        <source>Dropper tool</source>
        <translation>Strumento Contagocce</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Natural detail</source>
        <translation>Dettaglio naturale</translation>
    </message>
    <message>
        <source>Creative detail</source>
        <translation>Dettaglio creativo</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>B&amp;&amp;W</source>
        <translation>B/N</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Temperatura:</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Tinta:</translation>
    </message>
    <message>
        <source>Vibrancy:</source>
        <translation>Vividezza:</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Contrasto:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Alte luci:</translation>
    </message>
    <message>
        <source>Midtones:</source>
        <translation>Mezzitoni:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Ombre:</translation>
    </message>
    <message>
        <source>Local highlights:</source>
        <translation>Alte luci locali:</translation>
    </message>
    <message>
        <source>Local midtones:</source>
        <translation>Mezzitoni locali:</translation>
    </message>
    <message>
        <source>Local shadows:</source>
        <translation>Ombre locali:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Forza:</translation>
    </message>
    <message>
        <source>Blocks (x by x):</source>
        <translation>Blocchi (x per x):</translation>
    </message>
    <message>
        <source>Step 2: HDR Adjustments</source>
        <translation>Passaggio 2: Regolazioni HDR</translation>
    </message>
    <message>
        <source>Use the tools below to adjust the color and tone of your HDR image.</source>
        <translation>Usare gli strumenti seguenti per regolare colore e toni dell’immagine HDR.</translation>
    </message>
</context>
<context>
    <name>AdjustmentsNavigateItem</name>
    <message>
        <source>Create HDR file</source>
        <translation>Crea file HDR</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Indietro</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 esiste già. Verrà sostituito.</translation>
    </message>
    <message>
        <source>save HDR file</source>
        <translation>salva file HDR</translation>
    </message>
</context>
<context>
    <name>BatchProcessControlPanel</name>
    <message>
        <source>Batch Process</source>
        <translation>Elaborazione batch</translation>
    </message>
    <message>
        <source>You can group photos by number or by shooting time and batch process the groups with the selected HDR preset.</source>
        <translation>È possibile raggruppare le foto per numero o per ora di scatto ed elaborare in batch i gruppi con il preset HDR selezionato.</translation>
    </message>
    <message>
        <source>Browse for Folder</source>
        <translation>Cerca cartella</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>8 bit TIFF</source>
        <translation>TIFF a 8 bit</translation>
    </message>
    <message>
        <source>16 bit TIFF</source>
        <translation>TIFF a 16 bit</translation>
    </message>
    <message>
        <source>JPEG quality:</source>
        <translation>Qualità JPEG:</translation>
    </message>
    <message>
        <source>Save .hdr file</source>
        <translation>Salva file .hdr</translation>
    </message>
    <message>
        <source>Save processed files in:</source>
        <translation>Salva file elaborati in:</translation>
    </message>
    <message>
        <source>Save as:</source>
        <translation>Salva come:</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Set</translation>
    </message>
    <message>
        <source>Time</source>
        <translation>Ora</translation>
    </message>
    <message>
        <source>Photos per set</source>
        <translation>Foto per set</translation>
    </message>
    <message>
        <source>Seconds per group</source>
        <translation>Secondi per gruppo</translation>
    </message>
    <message>
        <source>Group photos by:</source>
        <translation>Raggruppa foto per:</translation>
    </message>
    <message>
        <source>Auto-align</source>
        <translation>Allineam. auto</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Basato sui bordi</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Basato sui dettagli</translation>
    </message>
    <message>
        <source>Auto crop</source>
        <translation>Ritaglio auto</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Metodo:</translation>
    </message>
</context>
<context>
    <name>BatchProcessResultDialog</name>
    <message>
        <source>Batch Merge</source>
        <translation>Unione in batch</translation>
    </message>
    <message>
        <source>Go to files</source>
        <translation>Vai ai file</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
</context>
<context>
    <name>BatchProcessWindow</name>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Process</source>
        <translation>Elabora</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Interrompi</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Impossibile leggere queste foto:</translation>
    </message>
    <message>
        <source>Some photos do not have time information. Please choose another grouping option</source>
        <translation>Alcune foto non hanno informazioni sull’ora. Scegliere un’altra opzione di raggruppamento</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; can&apos;t be created.</source>
        <translation>Impossibile creare la cartella “%1”.</translation>
    </message>
</context>
<context>
    <name>BrushToolWidget</name>
    <message>
        <source>Text</source>
        <translation>Testo</translation>
    </message>
    <message>
        <source>Large Thumbnails</source>
        <translation>Miniature grandi</translation>
    </message>
    <message>
        <source>Small Thumbnails</source>
        <translation>Miniature piccole</translation>
    </message>
    <message>
        <source>View Types</source>
        <translation>Tipi di vista</translation>
    </message>
    <message>
        <source>%1
Size:%2,Hardness:%3,Step:%4
Density:%5,Thickness:%6,Rotation:%7
Shape:%8</source>
        <translation>%1
Dimensione: %2, Durezza: %3, Passo: %4
Densità: %5, Spessore: %6, Rotazione: %7
Forma: %8</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rotondo</translation>
    </message>
    <message>
        <source>Rectangle</source>
        <translation>Rettangolo</translation>
    </message>
</context>
<context>
    <name>CloneBrushToolPanel</name>
    <message>
        <source>Clone Brush: Right-click on any image to select source, then click and drag to clone.</source>
        <translation>Pennello clone: fare clic con il pulsante destro su un’immagine per selezionare l’origine, poi fare clic e trascinare per clonare.</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rotondo</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Quadrato</translation>
    </message>
    <message>
        <source>Shape:</source>
        <translation>Forma:</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Dimensione:</translation>
    </message>
    <message>
        <source>Hardness:</source>
        <translation>Durezza:</translation>
    </message>
    <message>
        <source>Opacity:</source>
        <translation>Opacità:</translation>
    </message>
    <message>
        <source>Step:</source>
        <translation>Passo:</translation>
    </message>
    <message>
        <source>Density:</source>
        <translation>Densità:</translation>
    </message>
    <message>
        <source>Thickness:</source>
        <translation>Spessore:</translation>
    </message>
    <message>
        <source>Rotation:</source>
        <translation>Rotazione:</translation>
    </message>
    <message>
        <source>Blend mode:</source>
        <translation>Metodo di fusione:</translation>
    </message>
    <message>
        <source>
Right-click to select source.
</source>
        <translation>
Fare clic con il pulsante destro per selezionare l’origine.
</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normale</translation>
    </message>
    <message>
        <source>Darken</source>
        <translation>Scurisci</translation>
    </message>
    <message>
        <source>Lighten</source>
        <translation>Schiarisci</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Tonalità</translation>
    </message>
    <message>
        <source>Hue (Legacy)</source>
        <translation>Tonalità (precedente)</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturazione</translation>
    </message>
    <message>
        <source>Saturation (Legacy)</source>
        <translation>Saturazione (precedente)</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Color (Legacy)</source>
        <translation>Colore (precedente)</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminanza</translation>
    </message>
    <message>
        <source>Luminance (Legacy)</source>
        <translation>Luminanza (precedente)</translation>
    </message>
    <message>
        <source>Multiply</source>
        <translation>Moltiplica</translation>
    </message>
    <message>
        <source>Screen</source>
        <translation>Scolora</translation>
    </message>
    <message>
        <source>Dissolve</source>
        <translation>Dissolvi</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Sovrapponi</translation>
    </message>
    <message>
        <source>HardLight</source>
        <translation>Luce intensa</translation>
    </message>
    <message>
        <source>SoftLight</source>
        <translation>Luce soffusa</translation>
    </message>
    <message>
        <source>Difference</source>
        <translation>Differenza</translation>
    </message>
    <message>
        <source>Dodge</source>
        <translation>Scherma</translation>
    </message>
    <message>
        <source>Burn</source>
        <translation>Brucia</translation>
    </message>
    <message>
        <source>Exclusion</source>
        <translation>Esclusione</translation>
    </message>
    <message>
        <source>Paint Behind</source>
        <translation>Dipingi sotto</translation>
    </message>
    <message>
        <source>Continuous</source>
        <translation>Continuo</translation>
    </message>
    <message>
        <source>Aligned mode</source>
        <translation>Modalità allineata</translation>
    </message>
    <message>
        <source>A stroke covers evenly, even where it crosses itself</source>
        <translation>Un tratto copre in modo uniforme, anche dove incrocia se stesso</translation>
    </message>
    <message>
        <source>The source keeps moving with the brush from stroke to stroke</source>
        <translation>L’origine segue il pennello da un tratto all’altro</translation>
    </message>
</context>
<context>
    <name>CloseDialog</name>
    <message>
        <source>Close All Files</source>
        <translation>Chiudi tutti i file</translation>
    </message>
    <message>
        <source>Save Selected</source>
        <translation>Salva selezionati</translation>
    </message>
    <message>
        <source>Close All</source>
        <translation>Chiudi tutto</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Guida</translation>
    </message>
    <message>
        <source>Modified open documents to be saved:</source>
        <translation>Documenti aperti modificati da salvare:</translation>
    </message>
    <message>
        <source>Changes to unchecked documents will be lost.</source>
        <translation>Le modifiche ai documenti non selezionati andranno perse.</translation>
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
        <translation>Ruota a sinistra</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees counterclockwise</source>
        <translation>Ruota tutti i livelli di 90 gradi in senso antiorario</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Ruota a destra</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees clockwise</source>
        <translation>Ruota tutti i livelli di 90 gradi in senso orario</translation>
    </message>
    <message>
        <source>Undo (Alt+Backspace; Ctrl+Z)</source>
        <translation>Annulla (Alt+Backspace; Ctrl+Z)</translation>
    </message>
    <message>
        <source>Undo the last command</source>
        <translation>Annulla l’ultimo comando</translation>
    </message>
    <message>
        <source>Redo (Shift+Alt+Backspace; Ctrl+Alt+Z)</source>
        <translation>Ripeti (Maiusc+Alt+Backspace; Ctrl+Alt+Z)</translation>
    </message>
    <message>
        <source>Redo the last command</source>
        <translation>Ripete l’ultimo comando</translation>
    </message>
</context>
<context>
    <name>Colorpicker</name>
    <message>
        <source>Other</source>
        <translation>Altro</translation>
    </message>
</context>
<context>
    <name>CropBottomToolBar</name>
    <message>
        <source>Apply</source>
        <translation>Applica</translation>
    </message>
    <message>
        <source>Apply the crop</source>
        <translation>Applica il ritaglio</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Cancella</translation>
    </message>
    <message>
        <source>Clear the crop rectangle</source>
        <translation>Cancella il rettangolo di ritaglio</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Regola dei terzi</translation>
    </message>
    <message>
        <source>Show Rule of Thirds</source>
        <translation>Mostra regola dei terzi</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Ruota rettangolo di ritaglio</translation>
    </message>
    <message>
        <source>Rotate the crop rectangle</source>
        <translation>Ruota il rettangolo di ritaglio</translation>
    </message>
</context>
<context>
    <name>CropTool</name>
    <message>
        <source>Apply</source>
        <translation>Applica</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Cancella</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Ruota rettangolo di ritaglio</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Regola dei terzi</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Maintain aspect ratio</source>
        <translation>Mantieni proporzioni</translation>
    </message>
    <message>
        <source>Crop Tool: Click and drag to draw crop rectangle. Right-click to clear.</source>
        <translation>Strumento Ritaglio: fare clic e trascinare per disegnare il rettangolo di ritaglio. Clic destro per cancellarlo.</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Preset:</translation>
    </message>
    <message>
        <source>Width:</source>
        <translation>Larghezza:</translation>
    </message>
    <message>
        <source>Height:</source>
        <translation>Altezza:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Angolo:</translation>
    </message>
</context>
<context>
    <name>CurveProfileBox</name>
    <message>
        <source>Auto Select</source>
        <translation>Selezione auto</translation>
    </message>
</context>
<context>
    <name>FineTuneControlPanel</name>
    <message>
        <source>Step 3: Fine-Tune</source>
        <translation>Passaggio 3: Rifinitura</translation>
    </message>
    <message>
        <source>Crop Tool (R)</source>
        <translation>Strumento Ritaglio (R)</translation>
    </message>
    <message>
        <source>Crop Tool: Use to eliminate or crop areas of an image</source>
        <translation>Strumento Ritaglio: per eliminare o ritagliare aree di un’immagine</translation>
    </message>
    <message>
        <source>Straighten Tool</source>
        <translation>Strumento Raddrizza</translation>
    </message>
    <message>
        <source>Straighten Tool: Use to rotate or straighten images</source>
        <translation>Strumento Raddrizza: per ruotare o raddrizzare le immagini</translation>
    </message>
    <message>
        <source>Red Eye Tool</source>
        <translation>Strumento Occhi rossi</translation>
    </message>
    <message>
        <source>Red Eye Tool: Use to remove red eye</source>
        <translation>Strumento Occhi rossi: per rimuovere gli occhi rossi</translation>
    </message>
    <message>
        <source>Makeover Tool</source>
        <translation>Strumento Ritocco</translation>
    </message>
    <message>
        <source>Makeover Tool: Use to improve facial characteristics</source>
        <translation>Strumento Ritocco: per migliorare i tratti del viso</translation>
    </message>
    <message>
        <source>Clone Brush (C)</source>
        <translation>Pennello clone (C)</translation>
    </message>
    <message>
        <source>Clone Brush: Use to create brush strokes that duplicate part of an image</source>
        <translation>Pennello clone: per creare pennellate che duplicano parte di un’immagine</translation>
    </message>
    <message>
        <source>Suggest Settings</source>
        <translation>Suggerisci impostazioni</translation>
    </message>
    <message>
        <source>Brightness:</source>
        <translation>Luminosità:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Ombre:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Alte luci:</translation>
    </message>
    <message>
        <source>Saturation:</source>
        <translation>Saturazione:</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Temperatura:</translation>
    </message>
    <message>
        <source>Cooler</source>
        <translation>Più freddo</translation>
    </message>
    <message>
        <source>Warmer</source>
        <translation>Più caldo</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Tinta:</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Viola</translation>
    </message>
    <message>
        <source>Radius:</source>
        <translation>Raggio:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Forza:</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Sovrapponi</translation>
    </message>
    <message>
        <source>Hard Light</source>
        <translation>Luce intensa</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Luce soffusa</translation>
    </message>
    <message>
        <source>Blend Mode:</source>
        <translation>Metodo di fusione:</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Bilanciamento bianco</translation>
    </message>
    <message>
        <source>Brightness/Contrast</source>
        <translation>Luminosità/Contrasto</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Contrasto:</translation>
    </message>
    <message>
        <source>Fill Light/Clarity</source>
        <translation>Schiarita/Chiarezza</translation>
    </message>
    <message>
        <source>Fill Light:</source>
        <translation>Schiarita:</translation>
    </message>
    <message>
        <source>Clarity:</source>
        <translation>Chiarezza:</translation>
    </message>
    <message>
        <source>Local Tone Mapping</source>
        <translation>Mappatura toni locale</translation>
    </message>
    <message>
        <source>Block Size:</source>
        <translation>Dimensione blocchi:</translation>
    </message>
    <message>
        <source>High Pass Sharpen</source>
        <translation>Nitidezza passa-alto</translation>
    </message>
    <message>
        <source>Digital Noise Removal</source>
        <translation>Riduzione rumore digitale</translation>
    </message>
    <message>
        <source>Detail:</source>
        <translation>Dettaglio:</translation>
    </message>
    <message>
        <source>Correction blend:</source>
        <translation>Fusione correzione:</translation>
    </message>
    <message>
        <source>Sharpening:</source>
        <translation>Nitidezza:</translation>
    </message>
    <message>
        <source>%1: For Help, press F1</source>
        <translation>%1: per la Guida, premere F1</translation>
    </message>
    <message>
        <source>Adjust %1</source>
        <translation>Regola %1</translation>
    </message>
    <message>
        <source>Quick Fix</source>
        <translation>Correzione rapida</translation>
    </message>
</context>
<context>
    <name>FineTuneWindow</name>
    <message>
        <source>Back</source>
        <translation>Indietro</translation>
    </message>
    <message>
        <source>Save and close</source>
        <translation>Salva e chiudi</translation>
    </message>
    <message>
        <source>Image: %1 x %2 x %3 - %4 bits/channel</source>
        <translation>Immagine: %1 x %2 x %3 - %4 bit/canale</translation>
    </message>
    <message>
        <source>Grey</source>
        <translation>Grigio</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Save as</source>
        <translation>Salva come</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Because of the requirements of the specified file format, the saved file 
will have a bit depth of 24 (16.7 million colors). Would you like to continue?</source>
        <translation>A causa dei requisiti del formato di file indicato, il file salvato 
avrà una profondità di 24 bit (16,7 milioni di colori). Continuare?</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 esiste già. Verrà sostituito.</translation>
    </message>
    <message>
        <source>Image1</source>
        <translation>Immagine1</translation>
    </message>
    <message>
        <source>Save changes to %1?</source>
        <translation>Salvare le modifiche a %1?</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>and %1 more</source>
        <translation>e altri %1</translation>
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
        <translation>Zoom al 100%</translation>
    </message>
    <message>
        <source>View the image normally, with no zoom factor</source>
        <translation>Mostra l’immagine normalmente, senza fattore di zoom</translation>
    </message>
    <message>
        <source>Fit to Window</source>
        <translation>Adatta alla finestra</translation>
    </message>
    <message>
        <source>Zoom the current image to fit the window size</source>
        <translation>Adatta l’immagine attuale alle dimensioni della finestra</translation>
    </message>
    <message>
        <source>Zoom out</source>
        <translation>Riduci</translation>
    </message>
    <message>
        <source>Zoom out (decreases apparent size)</source>
        <translation>Riduci (diminuisce le dimensioni apparenti)</translation>
    </message>
    <message>
        <source>Zoom in</source>
        <translation>Ingrandisci</translation>
    </message>
    <message>
        <source>Zoom in (increases apparent size)</source>
        <translation>Ingrandisci (aumenta le dimensioni apparenti)</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Mano</translation>
    </message>
    <message>
        <source>Pan Tool: Use to pan large images</source>
        <translation>Strumento Mano: per spostarsi nelle immagini grandi</translation>
    </message>
</context>
<context>
    <name>MakeOverToolWidget</name>
    <message>
        <source>Strength:</source>
        <translation>Forza:</translation>
    </message>
    <message>
        <source>Brush Size:</source>
        <translation>Dimensione pennello:</translation>
    </message>
    <message>
        <source>Blemish Fixer</source>
        <translation>Correggi imperfezioni</translation>
    </message>
    <message>
        <source>Makeover - Blemish Fixer Tool: Click to remove blemishes.</source>
        <translation>Ritocco - Strumento Correggi imperfezioni: fare clic per rimuovere le imperfezioni.</translation>
    </message>
    <message>
        <source>Toothbrush</source>
        <translation>Spazzolino</translation>
    </message>
    <message>
        <source>Makeover - Toothbrush Tool: Click to whiten teeth.</source>
        <translation>Ritocco - Strumento Spazzolino: fare clic per sbiancare i denti.</translation>
    </message>
    <message>
        <source>Eye Drop</source>
        <translation>Collirio</translation>
    </message>
    <message>
        <source>Makeover - Eye Drop Tool: Click to whiten eyes.</source>
        <translation>Ritocco - Strumento Collirio: fare clic per sbiancare gli occhi.</translation>
    </message>
    <message>
        <source>Suntan</source>
        <translation>Abbronzatura</translation>
    </message>
    <message>
        <source>Makeover - Suntan Brush: Click and drag to apply suntan.</source>
        <translation>Ritocco - Pennello Abbronzatura: fare clic e trascinare per applicare l’abbronzatura.</translation>
    </message>
    <message>
        <source>Thinify</source>
        <translation>Snellisci</translation>
    </message>
    <message>
        <source>Makeover - Thinify Tool: Click to make thinner.</source>
        <translation>Ritocco - Strumento Snellisci: fare clic per snellire.</translation>
    </message>
</context>
<context>
    <name>MergeControlPanel</name>
    <message>
        <source>Auto crop</source>
        <translation>Ritaglio auto</translation>
    </message>
    <message>
        <source>Align</source>
        <translation>Allinea</translation>
    </message>
    <message>
        <source>Show brushstrokes</source>
        <translation>Mostra pennellate</translation>
    </message>
    <message>
        <source>Preview Alignment</source>
        <translation>Anteprima allineamento</translation>
    </message>
    <message>
        <source>EV interval:</source>
        <translation>Intervallo EV:</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Basato sui bordi</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Basato sui dettagli</translation>
    </message>
    <message>
        <source>Auto brush</source>
        <translation>Pennello auto</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Cancella</translation>
    </message>
    <message>
        <source>Brush in</source>
        <translation>Includi</translation>
    </message>
    <message>
        <source>Brush out</source>
        <translation>Escludi</translation>
    </message>
    <message>
        <source>Eraser</source>
        <translation>Gomma</translation>
    </message>
    <message>
        <source>Alignment:</source>
        <translation>Allineamento:</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Metodo:</translation>
    </message>
    <message>
        <source>Custom editing:</source>
        <translation>Modifica personalizzata:</translation>
    </message>
    <message>
        <source>Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke.</source>
        <translation>Fare clic su una miniatura nel contenitore e includere o escludere aree con il pennello nella finestra di anteprima. Usare la Gomma per rifinire o rimuovere una pennellata.</translation>
    </message>
    <message>
        <source>Brush size:</source>
        <translation>Dimensione pennello:</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profilo curva di risposta della fotocamera:</translation>
    </message>
    <message>
        <source>Step 1: Merge</source>
        <translation>Passaggio 1: Unione</translation>
    </message>
    <message>
        <source>Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image.

For best results, vary only the shutter speed and keep the camera steady between shots.</source>
        <translation>Combinare due o più foto della stessa scena per creare un’immagine ad alta gamma dinamica (HDR) splendidamente esposta.

Per i migliori risultati, variare solo il tempo di scatto e tenere ferma la fotocamera tra gli scatti.</translation>
    </message>
    <message>
        <source>If ghosts remain where someone moved, select one photo and brush that area in.</source>
        <translation>Se restano immagini fantasma dove qualcuno si è mosso, selezionare una foto e includere quell’area con il pennello.</translation>
    </message>
</context>
<context>
    <name>PageFrame</name>
    <message>
        <source>Process</source>
        <translation>Elabora</translation>
    </message>
</context>
<context>
    <name>PresetsAccordion</name>
    <message>
        <source>Presets</source>
        <translation>Preset</translation>
    </message>
    <message>
        <source>Save</source>
        <translation>Salva</translation>
    </message>
    <message>
        <source>Preset Options</source>
        <translation>Opzioni preset</translation>
    </message>
    <message>
        <source>Load</source>
        <translation>Carica</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Elimina</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Salva preset</translation>
    </message>
    <message>
        <source>Preset name:</source>
        <translation>Nome preset:</translation>
    </message>
    <message>
        <source>	
You must type a file name.	
</source>
        <translation>	
Digitare un nome file.	
</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Apri</translation>
    </message>
    <message>
        <source>Optimization Files(*.hdrParams);;*.*</source>
        <translation>File di ottimizzazione(*.hdrParams);;*.*</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>All the presets that you have saved will be deleted and the default
presets will be stored. Continue?</source>
        <translation>Tutti i preset salvati verranno eliminati e saranno ripristinati
quelli predefiniti. Continuare?</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be deleted.</source>
        <translation>Impossibile eliminare “%1”.</translation>
    </message>
    <message>
        <source>Black and White</source>
        <translation>Bianco e nero</translation>
    </message>
    <message>
        <source>Black and White Dramatic</source>
        <translation>B/N drammatico</translation>
    </message>
    <message>
        <source>Crisp Detail</source>
        <translation>Dettagli nitidi</translation>
    </message>
    <message>
        <source>Deep Sky</source>
        <translation>Cielo profondo</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Drammatico</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Naturale</translation>
    </message>
    <message>
        <source>Open Shadows</source>
        <translation>Ombre aperte</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Luce soffusa</translation>
    </message>
    <message>
        <source>Vivid</source>
        <translation>Vivace</translation>
    </message>
    <message>
        <source>Warm Evening</source>
        <translation>Sera calda</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Un nome non può contenere “/”.</translation>
    </message>
</context>
<context>
    <name>PresetsToolWidget</name>
    <message>
        <source>Save preset</source>
        <translation>Salva preset</translation>
    </message>
    <message>
        <source>Reset to default</source>
        <translation>Ripristina predefinito</translation>
    </message>
    <message>
        <source>
There was an error trying to load your preset
</source>
        <translation>
Si è verificato un errore durante il caricamento del preset
</translation>
    </message>
    <message>
        <source>Small blend</source>
        <translation>Fusione lieve</translation>
    </message>
    <message>
        <source>Medium blend</source>
        <translation>Fusione media</translation>
    </message>
    <message>
        <source>Large blend</source>
        <translation>Fusione forte</translation>
    </message>
    <message>
        <source>Free form</source>
        <translation>Forma libera</translation>
    </message>
    <message>
        <source>Original proportions</source>
        <translation>Proporzioni originali</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Quadrato</translation>
    </message>
    <message>
        <source>Rotate 45 Left</source>
        <translation>Ruota di 45° a sinistra</translation>
    </message>
    <message>
        <source>Rotate 45 Left with Crop</source>
        <translation>Ruota di 45° a sinistra e ritaglia</translation>
    </message>
    <message>
        <source>Rotate 45 Right</source>
        <translation>Ruota di 45° a destra</translation>
    </message>
    <message>
        <source>Rotate 45 Right with Crop</source>
        <translation>Ruota di 45° a destra e ritaglia</translation>
    </message>
    <message>
        <source>+Default</source>
        <translation>+Predefinito</translation>
    </message>
    <message>
        <source>+Round 05</source>
        <translation>+Tondo 05</translation>
    </message>
    <message>
        <source>+Round 10</source>
        <translation>+Tondo 10</translation>
    </message>
    <message>
        <source>+Round 25</source>
        <translation>+Tondo 25</translation>
    </message>
    <message>
        <source>+Round 50</source>
        <translation>+Tondo 50</translation>
    </message>
    <message>
        <source>+Square 01</source>
        <translation>+Quadrato 01</translation>
    </message>
    <message>
        <source>+Square 05</source>
        <translation>+Quadrato 05</translation>
    </message>
    <message>
        <source>+Square 10</source>
        <translation>+Quadrato 10</translation>
    </message>
    <message>
        <source>+Square 25</source>
        <translation>+Quadrato 25</translation>
    </message>
    <message>
        <source>+Square 50</source>
        <translation>+Quadrato 50</translation>
    </message>
</context>
<context>
    <name>ProcessingDialog</name>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Processing</source>
        <translation>Elaborazione</translation>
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
        <translation>Glintmark HDR è già aperto.</translation>
    </message>
    <message>
        <source>Not enough memory to complete this action. Please close one or more documents or applications and try again.</source>
        <translation>Memoria insufficiente per completare l’azione. Chiudere uno o più documenti o applicazioni e riprovare.</translation>
    </message>
    <message>
        <source>The photos differ in size or kind.</source>
        <translation>Le foto sono di dimensioni o tipo diversi.</translation>
    </message>
    <message>
        <source>Results:
Files processed:%0
Files not processed:%1</source>
        <translation>Risultati:
File elaborati: %0
File non elaborati: %1</translation>
    </message>
    <message>
        <source>saved as %1</source>
        <translation>salvato come %1</translation>
    </message>
    <message>
        <source>%1
can&apos;t be read</source>
        <translation>%1
non è leggibile</translation>
    </message>
    <message>
        <source>%1 sec</source>
        <translation>%1 s</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1 s</translation>
    </message>
    <message>
        <source>f/%1</source>
        <translation>f/%1</translation>
    </message>
    <message>
        <source>&quot;%1&quot; isn&apos;t a preset.</source>
        <translation>“%1” non è un preset.</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Apri</translation>
    </message>
    <message>
        <source>All Files (*.*)</source>
        <translation>Tutti i file (*.*)</translation>
    </message>
    <message>
        <source>PNG files ( *.png *.PNG )</source>
        <translation>File PNG ( *.png *.PNG )</translation>
    </message>
    <message>
        <source>RAW Camera Data(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)</source>
        <translation>Dati RAW fotocamera(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Negativo digitale(*.dng);;KDC File fotocamera digitale Kodak(*.k25 *kdc)</translation>
    </message>
    <message>
        <source>Current:</source>
        <translation>Attuale:</translation>
    </message>
    <message>
        <source>Original:</source>
        <translation>Originale:</translation>
    </message>
    <message>
        <source>DNG RAW files ( *.dng *.DNG )</source>
        <translation>File RAW DNG ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>File RAW Fuji ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>File RAW Kodak ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>File RAW Minolta ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>File RAW Panasonic ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>File RAW Panasonic ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>File RAW Samsung ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>File TIFF generici ( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>File JPEG generici ( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>File RAW Sony ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>File RAW Pentax/Samsung ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>File RAW Sony ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>File RAW Olympus ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>File RAW Canon ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>File RAW Canon ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>File RAW Nikon ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Unknown exception</source>
        <translation>Errore sconosciuto</translation>
    </message>
    <message>
        <source>Unsupported Format</source>
        <translation>Formato non supportato</translation>
    </message>
    <message>
        <source>Invalid Data</source>
        <translation>Dati non validi</translation>
    </message>
    <message>
        <source>File Not Found</source>
        <translation>File non trovato</translation>
    </message>
    <message>
        <source>Load Image Failed</source>
        <translation>Impossibile caricare l’immagine</translation>
    </message>
    <message>
        <source>thumbnail read failed</source>
        <translation>Impossibile leggere la miniatura</translation>
    </message>
    <message>
        <source>The picture is too large for a TIFF file.</source>
        <translation>L’immagine è troppo grande per un file TIFF.</translation>
    </message>
    <message>
        <source>Null Image</source>
        <translation>Immagine vuota</translation>
    </message>
    <message>
        <source>Open file failed</source>
        <translation>Impossibile aprire il file</translation>
    </message>
    <message>
        <source>The photos don&apos;t overlap.</source>
        <translation>Le foto non si sovrappongono.</translation>
    </message>
    <message>
        <source>The photos lie too far apart to be aligned.</source>
        <translation>Le foto sono troppo distanti per essere allineate.</translation>
    </message>
    <message>
        <source>read failed</source>
        <translation>lettura non riuscita</translation>
    </message>
    <message>
        <source>not processed</source>
        <translation>non elaborato</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Il file è danneggiato: manca una parte dell’immagine.</translation>
    </message>
    <message>
        <source>What you have done here will be lost. Do you want to go on?</source>
        <translation>Il lavoro fatto qui andrà perso. Continuare?</translation>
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
        <translation>Strumento Occhi rossi: fare clic per rimuovere gli occhi rossi</translation>
    </message>
    <message>
        <source>Size of Red-Eye:</source>
        <translation>Dimensione occhi rossi:</translation>
    </message>
</context>
<context>
    <name>SavePresetDialog</name>
    <message>
        <source>Save Preset</source>
        <translation>Salva preset</translation>
    </message>
    <message>
        <source>Create Brush Tip</source>
        <translation>Crea punta pennello</translation>
    </message>
    <message>
        <source>Preset &amp;name:</source>
        <translation>&amp;Nome preset:</translation>
    </message>
    <message>
        <source>&amp;Author:</source>
        <translation>&amp;Autore:</translation>
    </message>
    <message>
        <source>&amp;Copyright:</source>
        <translation>&amp;Copyright:</translation>
    </message>
    <message>
        <source>&amp;Description:</source>
        <translation>&amp;Descrizione:</translation>
    </message>
    <message>
        <source>You must type a file name.</source>
        <translation>Digitare un nome file.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Un nome non può contenere “/”.</translation>
    </message>
</context>
<context>
    <name>SourcePage</name>
    <message>
        <source>The images could not be merged.</source>
        <translation>Impossibile unire le immagini.</translation>
    </message>
</context>
<context>
    <name>SplitControlPanel</name>
    <message>
        <source>Split Photo</source>
        <translation>Dividi foto</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profilo curva di risposta della fotocamera:</translation>
    </message>
    <message>
        <source>EV Interval</source>
        <translation>Intervallo EV</translation>
    </message>
    <message>
        <source>Center Exposure</source>
        <translation>Esposizione centrale</translation>
    </message>
    <message>
        <source>Step 1: Split Photo</source>
        <translation>Passaggio 1: Dividi foto</translation>
    </message>
    <message>
        <source>Split a single RAW photo into three exposures and combine the results to create an HDR-style effect.</source>
        <translation>Dividere una singola foto RAW in tre esposizioni e combinare i risultati per creare un’immagine in stile HDR.</translation>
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
        <translation>Rimuovendo la miniatura di una foto divisa si rimuovono dal contenitore la foto e tutte le miniature associate.                                   
È poi possibile scegliere una nuova foto facendo clic sul pulsante “Aggiungi foto”</translation>
    </message>
    <message>
        <source>Removed</source>
        <translation>Rimossa</translation>
    </message>
    <message>
        <source>You have changed your settings without clicking &quot;Split photo&quot; to apply the changes. Do you want to apply the changes before continuing?
</source>
        <translation>Le impostazioni sono state modificate senza fare clic su “Dividi foto” per applicarle. Applicare le modifiche prima di continuare?
</translation>
    </message>
</context>
<context>
    <name>StatusBar</name>
    <message>
        <source>For Help, press F1</source>
        <translation>Per la Guida, premere F1</translation>
    </message>
    <message>
        <source>Press ESC to Abort</source>
        <translation>Premere ESC per annullare</translation>
    </message>
</context>
<context>
    <name>StraightenToolPanel</name>
    <message>
        <source>Crop image</source>
        <translation>Ritaglia immagine</translation>
    </message>
    <message>
        <source>Apply</source>
        <translation>Applica</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>Straighten Tool: Drag rotation points to surface that should be horizontal or vertical, then click Apply</source>
        <translation>Strumento Raddrizza: trascinare i punti di rotazione sulla superficie che deve essere orizzontale o verticale, poi fare clic su Applica</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Make vertical</source>
        <translation>Rendi verticale</translation>
    </message>
    <message>
        <source>Make horizontal</source>
        <translation>Rendi orizzontale</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Preset:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Angolo:</translation>
    </message>
    <message>
        <source>Mode:</source>
        <translation>Modalità:</translation>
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
        <translation>Guida</translation>
    </message>
    <message>
        <source>Minimize</source>
        <translation>Riduci a icona</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Ripristina</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Ingrandisci</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
</context>
<context>
    <name>ThumbnailGroupView</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Fare clic su “Aggiungi foto” per includere i file.</translation>
    </message>
</context>
<context>
    <name>ThumbnailSlideBar</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Fare clic su “Aggiungi foto” per includere i file.</translation>
    </message>
    <message>
        <source>Add Photos</source>
        <translation>Aggiungi foto</translation>
    </message>
    <message>
        <source>Remove Photos</source>
        <translation>Rimuovi foto</translation>
    </message>
</context>
<context>
    <name>ThumbnailToolBar</name>
    <message>
        <source>Add Photos</source>
        <translation>Aggiungi foto</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Aggiorna</translation>
    </message>
    <message>
        <source>Number of photos: %0</source>
        <translation>Numero di foto: %0</translation>
    </message>
</context>
<context>
    <name>UserPrompt</name>
    <message>
        <source>Yes</source>
        <translation>Sì</translation>
    </message>
    <message>
        <source>No</source>
        <translation>No</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>Riprova</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
</context>
<context>
    <name>WelcomeDialog</name>
    <message>
        <source>Don&apos;t show this window again</source>
        <translation>Non mostrare più questa finestra</translation>
    </message>
    <message>
        <source>Getting Started</source>
        <translation>Introduzione</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
</context>
</TS>
