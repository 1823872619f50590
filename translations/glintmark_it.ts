<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="it" sourcelanguage="en">
<context>
    <name>ActionTable</name>
    <message>
        <source>Exposure Merge...</source>
        <translation>Unione esposizioni...</translation>
    </message>
    <message>
        <source>Single Raw Photo...</source>
        <translation>Singola foto RAW...</translation>
    </message>
    <message>
        <source>Batch Merge...</source>
        <translation>Unione in batch...</translation>
    </message>
    <message>
        <source>Apply Initial Settings</source>
        <translation>Applica impostazioni iniziali</translation>
    </message>
    <message>
        <source>Apply Default Settings</source>
        <translation>Applica impostazioni predefinite</translation>
    </message>
    <message>
        <source>Reset All Settings</source>
        <translation>Reimposta tutte le impostazioni</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Unisci metadati esterni</translation>
    </message>
    <message>
        <source>Save as RAW default...</source>
        <translation>Salva come predefinite per RAW...</translation>
    </message>
    <message>
        <source>Save as rendered default...</source>
        <translation>Salva come predefinite per JPEG/TIFF...</translation>
    </message>
    <message>
        <source>Save as camera default...</source>
        <translation>Salva come predefinite per fotocamera...</translation>
    </message>
    <message>
        <source>Stack</source>
        <translation>Crea pila</translation>
    </message>
    <message>
        <source>Unstack</source>
        <translation>Separa pila</translation>
    </message>
    <message>
        <source>Roll/Unroll Stack</source>
        <translation>Comprimi/espandi pila</translation>
    </message>
    <message>
        <source>New Version from Current</source>
        <translation>Nuova versione da attuale</translation>
    </message>
    <message>
        <source>New Version from Master</source>
        <translation>Nuova versione da master</translation>
    </message>
    <message>
        <source>New Version from Import</source>
        <translation>Nuova versione da importazione</translation>
    </message>
    <message>
        <source>New Version from Defaults</source>
        <translation>Nuova versione da predefinite</translation>
    </message>
    <message>
        <source>Remove Version</source>
        <translation>Rimuovi versione</translation>
    </message>
    <message>
        <source>Rename Version</source>
        <translation>Rinomina versione</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Mostra posizione file master</translation>
    </message>
    <message>
        <source>0 Stars</source>
        <translation>0 stelle</translation>
    </message>
    <message>
        <source>1 Star</source>
        <translation>1 stella</translation>
    </message>
    <message>
        <source>2 Stars</source>
        <translation>2 stelle</translation>
    </message>
    <message>
        <source>3 Stars</source>
        <translation>3 stelle</translation>
    </message>
    <message>
        <source>4 Stars</source>
        <translation>4 stelle</translation>
    </message>
    <message>
        <source>5 Stars</source>
        <translation>5 stelle</translation>
    </message>
    <message>
        <source>No Label</source>
        <translation>Nessuna etichetta</translation>
    </message>
    <message>
        <source>Red Label</source>
        <translation>Etichetta rossa</translation>
    </message>
    <message>
        <source>Yellow Label</source>
        <translation>Etichetta gialla</translation>
    </message>
    <message>
        <source>Green Label</source>
        <translation>Etichetta verde</translation>
    </message>
    <message>
        <source>Blue Label</source>
        <translation>Etichetta blu</translation>
    </message>
    <message>
        <source>Purple Label</source>
        <translation>Etichetta viola</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Contrassegna come scelta</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Contrassegna come scartata</translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Togli contrassegno</translation>
    </message>
    <message>
        <source>Magnifier</source>
        <translation>Lente</translation>
    </message>
    <message>
        <source>History</source>
        <translation>Cronologia</translation>
    </message>
    <message>
        <source>EXIF Viewer</source>
        <translation>Visore EXIF</translation>
    </message>
    <message>
        <source>Next Image</source>
        <translation>Immagine successiva</translation>
    </message>
    <message>
        <source>Previous Image</source>
        <translation>Immagine precedente</translation>
    </message>
    <message>
        <source>New Catalog...</source>
        <translation>Nuovo catalogo...</translation>
    </message>
    <message>
        <source>Open Catalog...</source>
        <translation>Apri catalogo...</translation>
    </message>
    <message>
        <source>Close Catalog</source>
        <translation>Chiudi catalogo</translation>
    </message>
    <message>
        <source>Write standard XMP for entire catalog</source>
        <translation>Scrivi XMP standard per tutto il catalogo</translation>
    </message>
    <message>
        <source>Write Glintmark XMP for entire catalog</source>
        <translation>Scrivi XMP Glintmark per tutto il catalogo</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Mano</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Clic sul bianco</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Ritaglio</translation>
    </message>
    <message>
        <source>Red Eye Removal</source>
        <translation>Rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Straightening</source>
        <translation>Raddrizzamento</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Occhi rossi</translation>
    </message>
    <message>
        <source>Circle Region</source>
        <translation>Area circolare</translation>
    </message>
    <message>
        <source>Polygon Region</source>
        <translation>Area poligonale</translation>
    </message>
    <message>
        <source>Curve Region</source>
        <translation>Area curva</translation>
    </message>
    <message>
        <source>Brush Region</source>
        <translation>Area a pennello</translation>
    </message>
    <message>
        <source>Open File...</source>
        <translation>Apri file...</translation>
    </message>
    <message>
        <source>Recent Files</source>
        <translation>File recenti</translation>
    </message>
    <message>
        <source>Download...</source>
        <translation>Scarica...</translation>
    </message>
    <message>
        <source>Import Photos from Folder...</source>
        <translation>Importa foto da cartella...</translation>
    </message>
    <message>
        <source>Import Selected Files...</source>
        <translation>Importa file selezionati...</translation>
    </message>
    <message>
        <source>Quick Import of Selected Files</source>
        <translation>Importazione rapida dei file selezionati</translation>
    </message>
    <message>
        <source>Import Keywords...</source>
        <translation>Importa parole chiave...</translation>
    </message>
    <message>
        <source>Toggle 1:1</source>
        <translation>Alterna 1:1</translation>
    </message>
    <message>
        <source>Toggle Fit</source>
        <translation>Alterna adattamento</translation>
    </message>
    <message>
        <source>Zoom 1:1</source>
        <translation>Zoom 1:1</translation>
    </message>
    <message>
        <source>Zoom to Fit</source>
        <translation>Adatta alla finestra</translation>
    </message>
    <message>
        <source>Increase Zoom</source>
        <translation>Aumenta zoom</translation>
    </message>
    <message>
        <source>Decrease Zoom</source>
        <translation>Riduci zoom</translation>
    </message>
    <message>
        <source>Increase Magnifier Zoom</source>
        <translation>Aumenta zoom lente</translation>
    </message>
    <message>
        <source>Decrease Magnifier Zoom</source>
        <translation>Riduci zoom lente</translation>
    </message>
    <message>
        <source>Increase Magnifier Size</source>
        <translation>Ingrandisci lente</translation>
    </message>
    <message>
        <source>Decrease Magnifier Size</source>
        <translation>Rimpicciolisci lente</translation>
    </message>
    <message>
        <source>+1/10 Stop EV</source>
        <translation>+1/10 di stop EV</translation>
    </message>
    <message>
        <source>+1/2 Stop EV</source>
        <translation>+1/2 stop EV</translation>
    </message>
    <message>
        <source>+1/3 Stop EV</source>
        <translation>+1/3 di stop EV</translation>
    </message>
    <message>
        <source>-1/10 Stop EV</source>
        <translation>-1/10 di stop EV</translation>
    </message>
    <message>
        <source>-1/2 Stop EV</source>
        <translation>-1/2 stop EV</translation>
    </message>
    <message>
        <source>-1/3 Stop EV</source>
        <translation>-1/3 di stop EV</translation>
    </message>
    <message>
        <source>Reset to 0 EV</source>
        <translation>Riporta a 0 EV</translation>
    </message>
    <message>
        <source>+1 Tint</source>
        <translation>Tinta +1</translation>
    </message>
    <message>
        <source>-1 Tint</source>
        <translation>Tinta -1</translation>
    </message>
    <message>
        <source>+50 Temp</source>
        <translation>Temp. +50</translation>
    </message>
    <message>
        <source>-50 Temp</source>
        <translation>Temp. -50</translation>
    </message>
    <message>
        <source>Reset White Balance</source>
        <translation>Reimposta bilanciamento bianco</translation>
    </message>
    <message>
        <source>Rotate CCW</source>
        <translation>Ruota a sinistra</translation>
    </message>
    <message>
        <source>Rotate CW</source>
        <translation>Ruota a destra</translation>
    </message>
    <message>
        <source>Rotate 0°</source>
        <translation>Rotazione 0°</translation>
    </message>
    <message>
        <source>Rotate Left 90°</source>
        <translation>Ruota a sinistra di 90°</translation>
    </message>
    <message>
        <source>Rotate 180°</source>
        <translation>Ruota di 180°</translation>
    </message>
    <message>
        <source>Rotate Right 90°</source>
        <translation>Ruota a destra di 90°</translation>
    </message>
    <message>
        <source>Write standard XMP files</source>
        <translation>Scrivi file XMP standard</translation>
    </message>
    <message>
        <source>Write Glintmark XMP files</source>
        <translation>Scrivi file XMP Glintmark</translation>
    </message>
    <message>
        <source>Filter Panel</source>
        <translation>Pannello filtri</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Schermo intero</translation>
    </message>
    <message>
        <source>Toggle Status Bar</source>
        <translation>Barra di stato</translation>
    </message>
    <message>
        <source>Toggle Orientation</source>
        <translation>Cambia orientamento</translation>
    </message>
    <message>
        <source>Image View</source>
        <translation>Vista immagine</translation>
    </message>
    <message>
        <source>Standard View</source>
        <translation>Vista standard</translation>
    </message>
    <message>
        <source>Thumbnail View</source>
        <translation>Vista miniature</translation>
    </message>
    <message>
        <source>Black Point Tool</source>
        <translation>Strumento Punto di nero</translation>
    </message>
    <message>
        <source>Grey Point Tool</source>
        <translation>Strumento Punto di grigio</translation>
    </message>
    <message>
        <source>White Point Tool</source>
        <translation>Strumento Punto di bianco</translation>
    </message>
    <message>
        <source>Export Files</source>
        <translation>Esporta file</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Crea una copia</translation>
    </message>
    <message>
        <source>Create a Web Gallery</source>
        <translation>Crea una galleria web</translation>
    </message>
    <message>
        <source>New Batch Preset</source>
        <translation>Nuovo preset batch</translation>
    </message>
    <message>
        <source>&amp;Copy Image Settings</source>
        <translation>&amp;Copia impostazioni immagine</translation>
    </message>
    <message>
        <source>&amp;Copy Selective Image Settings</source>
        <translation>Copia impostazioni &amp;selettive</translation>
    </message>
    <message>
        <source>&amp;Paste Image Settings</source>
        <translation>&amp;Incolla impostazioni immagine</translation>
    </message>
    <message>
        <source>&amp;Paste to Active Version</source>
        <translation>Incolla nella versione &amp;attiva</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Seleziona tutto</translation>
    </message>
    <message>
        <source>Deselect All</source>
        <translation>Deseleziona tutto</translation>
    </message>
    <message>
        <source>&amp;Rebuild Previews</source>
        <translation>&amp;Ricrea anteprime</translation>
    </message>
    <message>
        <source>&amp;About Glintmark 2...</source>
        <translation>&amp;Informazioni su Glintmark 2...</translation>
    </message>
    <message>
        <source>&amp;Check for Updates...</source>
        <translation>&amp;Cerca aggiornamenti...</translation>
    </message>
    <message>
        <source>System Info...</source>
        <translation>Informazioni di sistema...</translation>
    </message>
    <message>
        <source>Glintmark 2 Help</source>
        <translation>Guida di Glintmark 2</translation>
    </message>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Centro di apprendimento Glintmark 2</translation>
    </message>
    <message>
        <source>Slideshow...</source>
        <translation>Presentazione...</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Vista multi-immagine</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Blocca posizione e zoom</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Nuova cartella libreria...</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Esci</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Preferenze...</translation>
    </message>
    <message>
        <source>Toggle Left Panel</source>
        <translation>Pannello sinistro</translation>
    </message>
    <message>
        <source>Toggle Right Panel</source>
        <translation>Pannello destro</translation>
    </message>
    <message>
        <source>Toggle Both Left and Right Panel</source>
        <translation>Pannelli sinistro e destro</translation>
    </message>
    <message>
        <source>Install Plugin...</source>
        <translation>Installa plug-in...</translation>
    </message>
    <message>
        <source>Toggle Soft Proofing</source>
        <translation>Prova colore</translation>
    </message>
    <message>
        <source>Print...</source>
        <translation>Stampa...</translation>
    </message>
    <message>
        <source>Refresh File System</source>
        <translation>Aggiorna file system</translation>
    </message>
    <message>
        <source>Show/Hide Floating Tools Panel</source>
        <translation>Mostra/nascondi strumenti mobili</translation>
    </message>
    <message>
        <source>Pan Override</source>
        <translation>Mano temporanea</translation>
    </message>
    <message>
        <source>Maintain Zoom When Switching Images</source>
        <translation>Mantieni lo zoom cambiando immagine</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Avviso clipping</translation>
    </message>
    <message>
        <source>Float Tools Panel</source>
        <translation>Sgancia pannello strumenti</translation>
    </message>
    <message>
        <source>Dock Tools Panel</source>
        <translation>Aggancia pannello strumenti</translation>
    </message>
    <message>
        <source>Black Point tool. Click the image to set the black point.</source>
        <translation>Strumento Punto di nero. Fare clic sull’immagine per impostare il punto di nero.</translation>
    </message>
    <message>
        <source>Grey Point tool. Click the image to set the grey point.</source>
        <translation>Strumento Punto di grigio. Fare clic sull’immagine per impostare il punto di grigio.</translation>
    </message>
    <message>
        <source>White Point tool. Click the image to set the white point.</source>
        <translation>Strumento Punto di bianco. Fare clic sull’immagine per impostare il punto di bianco.</translation>
    </message>
    <message>
        <source>Import selected files using the last import settings.</source>
        <translation>Importa i file selezionati con le ultime impostazioni di importazione.</translation>
    </message>
    <message>
        <source>Online resource to learn about RAW Workflow and how to get the most out of your digital images with Glintmark.</source>
        <translation>Risorsa online per imparare a lavorare con i file RAW e ottenere il meglio dalle immagini digitali con Glintmark.</translation>
    </message>
    <message>
        <source>Straightening. Draw a line along the horizon or an upright edge.</source>
        <translation>Raddrizzamento. Tracciare una linea lungo l’orizzonte o un bordo verticale.</translation>
    </message>
</context>
<context>
    <name>ApplyInitialSettingsCommand</name>
    <message>
        <source>Apply initial settings</source>
        <translation>Applica impostazioni iniziali</translation>
    </message>
</context>
<context>
    <name>ApplyPresetCmd</name>
    <message>
        <source>Apply Preset: </source>
        <translation>Applica preset: </translation>
    </message>
    <message>
        <source>Applied Preset: </source>
        <translation>Preset applicato: </translation>
    </message>
</context>
<context>
    <name>ArgyllCameraProfiler</name>
    <message>
        <source>The Argyll ref folder has no file &quot;%1&quot;.</source>
        <translation>Nella cartella ref di Argyll manca il file “%1”.</translation>
    </message>
    <message>
        <source>Error saving profile image.</source>
        <translation>Impossibile salvare l’immagine del profilo.</translation>
    </message>
    <message>
        <source>%1 can&apos;t be started.</source>
        <translation>Impossibile avviare %1.</translation>
    </message>
    <message>
        <source>Error running %1: %2</source>
        <translation>Errore in %1: %2</translation>
    </message>
    <message>
        <source>%1 didn&apos;t create a file.</source>
        <translation>%1 non ha creato alcun file.</translation>
    </message>
</context>
<context>
    <name>AutoCorrection</name>
    <message>
        <source>Auto Correction</source>
        <translation>Correzione automatica</translation>
    </message>
    <message>
        <source>Correct Automatically</source>
        <translation>Correggi automaticamente</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tinta</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Disattivo</translation>
    </message>
    <message>
        <source>Min</source>
        <translation>Min</translation>
    </message>
    <message>
        <source>Max</source>
        <translation>Max</translation>
    </message>
</context>
<context>
    <name>AutoCorrectionDialog</name>
    <message>
        <source>Tint</source>
        <translation>Tinta</translation>
    </message>
    <message>
        <source>Configure Auto Correction</source>
        <translation>Configura correzione automatica</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Tinta max</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Tinta min</translation>
    </message>
    <message>
        <source>Make colors neutral that should be grey</source>
        <translation>Rende neutri i colori che dovrebbero essere grigi</translation>
    </message>
</context>
<context>
    <name>BSplashScreen</name>
    <message>
        <source>Version: %1 x64</source>
        <translation>Versione: %1 x64</translation>
    </message>
</context>
<context>
    <name>BToolBoxTabBar</name>
    <message>
        <source>Pinned</source>
        <translation>Fissato</translation>
    </message>
</context>
<context>
    <name>BUndoCommand</name>
    <message numerus="yes">
        <source>%1: %n photos</source>
        <translation>
            <numerusform>%1: %n foto</numerusform>
            <numerusform>%1: %n foto</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BUndoData</name>
    <message>
        <source>Unable to move or rename file.</source>
        <translation>Impossibile spostare o rinominare il file.</translation>
    </message>
    <message>
        <source>Cannot Rename or Move the following file:
From: %1
  To: %2</source>
        <translation>Impossibile rinominare o spostare il seguente file:
Da: %1
A: %2</translation>
    </message>
    <message>
        <source>That name is too long for the disk.</source>
        <translation>Questo nome è troppo lungo per il disco.</translation>
    </message>
    <message>
        <source>Other Photos in Their Place</source>
        <translation>Altre foto al loro posto</translation>
    </message>
    <message>
        <source>Another disk may be in the place of the one with these photos: it has other photos with the same names. Those files stay as they are.
%1</source>
        <translation>Forse un altro disco ha preso il posto di quello che contiene queste foto: ha altre foto con gli stessi nomi. Quei file restano invariati.
%1</translation>
    </message>
    <message>
        <source>The disk knows no such names.</source>
        <translation>Il disco non ammette nomi di questo tipo.</translation>
    </message>
    <message>
        <source>A program is still writing to it.</source>
        <translation>Un programma vi sta ancora scrivendo.</translation>
    </message>
    <message>
        <source>Another one has the same name but for capitals, which are all one to the disk.</source>
        <translation>Un altro nome differisce solo per le maiuscole, che il disco non distingue.</translation>
    </message>
    <message>
        <source>There isn&apos;t enough room on the disk.</source>
        <translation>Non c’è abbastanza spazio sul disco.</translation>
    </message>
</context>
<context>
    <name>BUndoStack</name>
    <message>
        <source>Undo: </source>
        <translation>Annulla: </translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> non riuscito</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Ripeti</translation>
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
        <translation>Il disco che contiene %1 è pieno. Il batch resta in pausa finché non viene liberato spazio e non viene ripreso.</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected. The batch continues automatically when the disk is back.</source>
        <translation>Il disco che contiene %1 non è collegato. Il batch riprende da solo quando il disco torna disponibile.</translation>
    </message>
    <message>
        <source>The folder %1 isn&apos;t there any more. The batch continues automatically when its disk is connected, or the folder has its name back.</source>
        <translation>La cartella %1 non c’è più. Il batch riprende da solo quando il suo disco è collegato o la cartella ha di nuovo il suo nome.</translation>
    </message>
</context>
<context>
    <name>BatchConvertDialog</name>
    <message>
        <source>Batch Convert</source>
        <translation>Conversione batch</translation>
    </message>
    <message>
        <source>There are no batches in the job list.</source>
        <translation>L’elenco dei lavori non contiene batch.</translation>
    </message>
    <message>
        <source>Include subfolders</source>
        <translation>Includi sottocartelle</translation>
    </message>
    <message>
        <source>Convert</source>
        <translation>Converti</translation>
    </message>
    <message>
        <source>Batch</source>
        <translation>Batch</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Cartella</translation>
    </message>
</context>
<context>
    <name>BatchKind</name>
    <message>
        <source>Batch Output</source>
        <translation>Output batch</translation>
    </message>
    <message>
        <source>Export selected files with this batch export preset?</source>
        <translation>Esportare i file selezionati con questo preset batch?</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Esporta</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>The batch could not be deleted because it contains items.</source>
        <translation>Impossibile eliminare il batch: contiene elementi.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this batch?</source>
        <translation>Eliminare questo batch?</translation>
    </message>
    <message>
        <source>No photos are selected.</source>
        <translation>Nessuna foto selezionata.</translation>
    </message>
</context>
<context>
    <name>BatchQueue</name>
    <message>
        <source>Paused</source>
        <translation>In pausa</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Esporta</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Crea una copia</translation>
    </message>
    <message>
        <source>Create Web Gallery</source>
        <translation>Crea galleria web</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Importa</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. The photos were only imported.</source>
        <translation>Il batch %1 che doveva ricevere le foto non esiste. Le foto sono state soltanto importate.</translation>
    </message>
    <message>
        <source>These presets no longer exist:

%1

Do you want to continue without them?</source>
        <translation>Questi preset non esistono più:

%1

Continuare senza di essi?</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Selezionare una destinazione</translation>
    </message>
    <message>
        <source>Which catalog should the copies be imported into?</source>
        <translation>In quale catalogo importare le copie?</translation>
    </message>
    <message>
        <source>%1 s left</source>
        <translation>%1 s rimanenti</translation>
    </message>
    <message>
        <source>%1 min left</source>
        <translation>%1 min rimanenti</translation>
    </message>
    <message>
        <source>The batch was not processed.</source>
        <translation>Il batch non è stato elaborato.</translation>
    </message>
    <message>
        <source>Please enter a job name.</source>
        <translation>Inserire un nome per il lavoro.</translation>
    </message>
    <message>
        <source>Please choose a destination.</source>
        <translation>Scegliere una destinazione.</translation>
    </message>
    <message>
        <source>Please choose a library.</source>
        <translation>Scegliere una libreria.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it isn&apos;t a batch file.</source>
        <translation>Impossibile usare il batch %1: non è un file di batch.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>Impossibile usare il batch %1: è stato scritto da una versione più recente del programma.</translation>
    </message>
    <message>
        <source>This batch moves photos that are in a catalog: %1. The catalog will no longer find them. Do you want to move them?</source>
        <translation>Questo batch sposta foto che si trovano in un catalogo: %1. Lì risulteranno mancanti. Spostarle?</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1.</source>
        <translation>Foto salvate con un altro nome, perché un file meno recente ha già il loro: %1.</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1. To replace those files, turn on &quot;Replace existing files&quot;.</source>
        <translation>Foto salvate con un altro nome, perché un file meno recente ha già il loro: %1. Per sostituire questi file, attivare “Sostituisci file esistenti”.</translation>
    </message>
    <message>
        <source>Complete: %1 of %2. Some files of these photos could not be created:</source>
        <translation>Completati: %1 di %2. Non è stato possibile creare tutti i file di queste foto:</translation>
    </message>
    <message>
        <source>Batch %1 cancelled. Complete: %2.</source>
        <translation>Batch %1 annullato. Completati: %2.</translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items.</source>
        <translation>
            <numerusform>Batch %1 completato: %n elemento.</numerusform>
            <numerusform>Batch %1 completato: %n elementi.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items in %2.  %3 seconds per image.</source>
        <translation>
            <numerusform>Batch %1 completato: %n elemento in %2.  %3 secondi per immagine.</numerusform>
            <numerusform>Batch %1 completato: %n elementi in %2.  %3 secondi per immagine.</numerusform>
        </translation>
    </message>
    <message>
        <source>Already there, and not copied again: %1.</source>
        <translation>Già presenti e non copiati di nuovo: %1.</translation>
    </message>
    <message>
        <source>Folder: %1</source>
        <translation>Cartella: %1</translation>
    </message>
    <message>
        <source>h:mm:ss &apos;hours&apos;</source>
        <translation>h:mm:ss &apos;ore&apos;</translation>
    </message>
    <message>
        <source>m:ss &apos;minutes&apos;</source>
        <translation>m:ss &apos;min&apos;</translation>
    </message>
    <message>
        <source>s.zzz &apos;seconds&apos;</source>
        <translation>s,zzz &apos;secondi&apos;</translation>
    </message>
</context>
<context>
    <name>BlackAndWhite</name>
    <message>
        <source>Black and White</source>
        <translation>Bianco e nero</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Disattivo</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutro</translation>
    </message>
    <message>
        <source>Yellow Filter</source>
        <translation>Filtro giallo</translation>
    </message>
    <message>
        <source>Red Filter</source>
        <translation>Filtro rosso</translation>
    </message>
    <message>
        <source>Green Filter</source>
        <translation>Filtro verde</translation>
    </message>
    <message>
        <source>Blue Filter</source>
        <translation>Filtro blu</translation>
    </message>
    <message>
        <source>Negative</source>
        <translation>Negativo</translation>
    </message>
</context>
<context>
    <name>BookmarkCommand</name>
    <message>
        <source>New Favorite &apos;%1&apos;</source>
        <translation>Nuovo segnalibro “%1”</translation>
    </message>
    <message>
        <source>Remove Favorite &apos;%1&apos;</source>
        <translation>Rimuovi segnalibro “%1”</translation>
    </message>
</context>
<context>
    <name>BrowseItem</name>
    <message>
        <source>Unrated</source>
        <translation>Senza valutazione</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Scartata</translation>
    </message>
    <message>
        <source>Zero Stars</source>
        <translation>Zero stelle</translation>
    </message>
    <message>
        <source>%1 Star</source>
        <translation>%1 stella</translation>
    </message>
    <message>
        <source>%1 Stars</source>
        <translation>%1 stelle</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Nessuna</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Contrassegna come scelta</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Contrassegna come scartata</translation>
    </message>
    <message>
        <source>No Flag</source>
        <translation>Nessun contrassegno</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Etichetta: %1</translation>
    </message>
    <message>
        <source>Date: </source>
        <translation>Data: </translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Parole chiave:</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Sconosciuto</translation>
    </message>
    <message>
        <source>%1 %2 %3</source>
        <comment>month, day, year</comment>
        <translation>%2 %1 %3</translation>
    </message>
    <message>
        <source>%1 %2</source>
        <comment>month, year</comment>
        <translation>%1 %2</translation>
    </message>
</context>
<context>
    <name>BrowseMetaWidget</name>
    <message>
        <source>Metadata Browser</source>
        <translation>Browser metadati</translation>
    </message>
    <message>
        <source>Link to Catalogs</source>
        <translation>Collega ai cataloghi</translation>
    </message>
    <message>
        <source>Refine</source>
        <translation>Affina</translation>
    </message>
    <message>
        <source>Limit Counts to Selected Catalog Folders</source>
        <translation>Limita i conteggi alle cartelle di catalogo selezionate</translation>
    </message>
    <message>
        <source>Lock the Current Categories as a Filter</source>
        <translation>Blocca le categorie attuali come filtro</translation>
    </message>
    <message>
        <source> AND %1</source>
        <translation> E %1</translation>
    </message>
    <message>
        <source>Remove %1</source>
        <translation>Rimuovi %1</translation>
    </message>
</context>
<context>
    <name>BrushContextView</name>
    <message>
        <source>Color</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Dimensione</translation>
    </message>
    <message>
        <source>Intensity</source>
        <translation>Intensità</translation>
    </message>
    <message>
        <source>Show Strokes</source>
        <translation>Mostra tratti</translation>
    </message>
    <message>
        <source>Normal Brush</source>
        <translation>Pennello normale</translation>
    </message>
    <message>
        <source>Eraser Brush</source>
        <translation>Pennello gomma</translation>
    </message>
    <message>
        <source>Display color for brush strokes.</source>
        <translation>Colore con cui mostrare i tratti del pennello.</translation>
    </message>
</context>
<context>
    <name>BulkSettingsChangedCmd</name>
    <message>
        <source>One of the catalogs can&apos;t be written to. Its photos are unchanged.</source>
        <translation>Impossibile scrivere in uno dei cataloghi. Le foto che contiene sono rimaste invariate.</translation>
    </message>
</context>
<context>
    <name>CBrushRegionItem</name>
    <message>
        <source>Erase</source>
        <translation>Cancella</translation>
    </message>
    <message>
        <source>Paint</source>
        <translation>Dipingi</translation>
    </message>
</context>
<context>
    <name>CDateTimePropertyCell</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be read as a date. Please enter it like this: %2</source>
        <translation>“%1” non è una data leggibile. Inserirla così: %2</translation>
    </message>
    <message>
        <source>Date and Time are not set</source>
        <translation>Data e ora non impostate</translation>
    </message>
</context>
<context>
    <name>CEHandler</name>
    <message>
        <source>Disk full:</source>
        <translation>Disco pieno:</translation>
    </message>
    <message>
        <source>Please free some disk space and click &quot;OK&quot;</source>
        <translation>Liberare spazio su disco e fare clic su “OK”</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Disco pieno</translation>
    </message>
</context>
<context>
    <name>CExifDialog</name>
    <message>
        <source>Metadata</source>
        <translation>Metadati</translation>
    </message>
</context>
<context>
    <name>CExifWidget</name>
    <message>
        <source>Metadata Updated</source>
        <translation>Metadati aggiornati</translation>
    </message>
</context>
<context>
    <name>CFileOpener</name>
    <message>
        <source>%1: The file doesn&apos;t exist.</source>
        <translation>%1: questo file non esiste.</translation>
    </message>
    <message>
        <source>%1: Glintmark can&apos;t read this type of photo.</source>
        <translation>%1: Glintmark non legge questo tipo di foto.</translation>
    </message>
    <message>
        <source>%1: The file can&apos;t be read.</source>
        <translation>%1: impossibile leggere il file.</translation>
    </message>
    <message>
        <source>%1: A folder can&apos;t be opened together with other files.</source>
        <translation>%1: una cartella può essere aperta solo da sola.</translation>
    </message>
</context>
<context>
    <name>CFloatingTool</name>
    <message>
        <source>Revert to default position</source>
        <translation>Torna alla posizione predefinita</translation>
    </message>
</context>
<context>
    <name>CHudTitleBar</name>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
</context>
<context>
    <name>CImageCountWidget</name>
    <message>
        <source>%1 image(s)</source>
        <translation>Immagini: %1</translation>
    </message>
    <message>
        <source>, %1 can&apos;t be read</source>
        <translation>, illeggibili: %1</translation>
    </message>
</context>
<context>
    <name>CIptcDataManagerWidget</name>
    <message>
        <source>Metadata Set Manager</source>
        <translation>Gestione set di metadati</translation>
    </message>
    <message>
        <source>Add a new Set</source>
        <translation>Aggiungi nuovo set</translation>
    </message>
    <message>
        <source>Remove selected items</source>
        <translation>Rimuovi elementi selezionati</translation>
    </message>
</context>
<context>
    <name>CIptcDataModel</name>
    <message>
        <source>Metadata</source>
        <translation>Metadati</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetController</name>
    <message>
        <source>Default</source>
        <translation>Predefinito</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Ridotto</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetModel</name>
    <message>
        <source>Metadata Sets</source>
        <translation>Set di metadati</translation>
    </message>
    <message>
        <source>add Iptc Data sets</source>
        <translation>aggiungi set di dati IPTC</translation>
    </message>
    <message>
        <source>add Iptc Data set</source>
        <translation>aggiungi set di dati IPTC</translation>
    </message>
    <message>
        <source>add IptcData to set</source>
        <translation>aggiungi dati IPTC al set</translation>
    </message>
    <message>
        <source>move IptcData sets</source>
        <translation>sposta set di dati IPTC</translation>
    </message>
    <message>
        <source>move IptcData set</source>
        <translation>sposta set di dati IPTC</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>rinomina set</translation>
    </message>
    <message>
        <source>remove Iptc Data sets</source>
        <translation>rimuovi set di dati IPTC</translation>
    </message>
</context>
<context>
    <name>CKeywordAddCmd</name>
    <message>
        <source>add keywords</source>
        <translation>aggiungi parole chiave</translation>
    </message>
    <message>
        <source>add keyword</source>
        <translation>aggiungi parola chiave</translation>
    </message>
</context>
<context>
    <name>CKeywordManager</name>
    <message>
        <source>Remove Keywords</source>
        <translation>Rimuovi parole chiave</translation>
    </message>
    <message>
        <source>Add Keywords</source>
        <translation>Aggiungi parole chiave</translation>
    </message>
</context>
<context>
    <name>CKeywordManagerWidget</name>
    <message>
        <source>Keyword Manager</source>
        <translation>Gestione parole chiave</translation>
    </message>
    <message>
        <source>Add Keyword</source>
        <translation>Aggiungi parola chiave</translation>
    </message>
    <message>
        <source>Add Child Keyword</source>
        <translation>Aggiungi parola chiave secondaria</translation>
    </message>
    <message>
        <source>Delete Keyword</source>
        <translation>Elimina parola chiave</translation>
    </message>
    <message>
        <source>Add Set</source>
        <translation>Aggiungi set</translation>
    </message>
    <message>
        <source>Remove Set</source>
        <translation>Rimuovi set</translation>
    </message>
    <message>
        <source>Export...</source>
        <translation>Esporta...</translation>
    </message>
    <message>
        <source>Save Glintmark 2 Keywords</source>
        <translation>Salva parole chiave di Glintmark 2</translation>
    </message>
    <message>
        <source>The keywords could not be exported: %1</source>
        <translation>Impossibile esportare le parole chiave: %1</translation>
    </message>
    <message>
        <source>This is your own list, for keywords with a shortcut and for keyword sets. The keywords of your photos don&apos;t depend on it.</source>
        <translation>Questo è un elenco personale, per parole chiave con una scorciatoia e per set di parole chiave. Le parole chiave delle foto non dipendono da esso.</translation>
    </message>
</context>
<context>
    <name>CKeywordModel</name>
    <message>
        <source>New Keyword</source>
        <translation>Nuova parola chiave</translation>
    </message>
    <message>
        <source>The keyword &quot;%1&quot; already exists.</source>
        <translation>La parola chiave “%1” esiste già.</translation>
    </message>
    <message>
        <source>rename keyword</source>
        <translation>rinomina parola chiave</translation>
    </message>
    <message>
        <source>keyword private state</source>
        <translation>stato privato parola chiave</translation>
    </message>
    <message>
        <source>keyword shortcut</source>
        <translation>scorciatoia parola chiave</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Parole chiave</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Scorciatoia</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>Privata</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Set</translation>
    </message>
</context>
<context>
    <name>CKeywordMoveCmd</name>
    <message>
        <source>move keywords</source>
        <translation>sposta parole chiave</translation>
    </message>
    <message>
        <source>move keyword</source>
        <translation>sposta parola chiave</translation>
    </message>
</context>
<context>
    <name>CKeywordRemoveCmd</name>
    <message>
        <source>remove keywords</source>
        <translation>rimuovi parole chiave</translation>
    </message>
    <message>
        <source>remove keyword</source>
        <translation>rimuovi parola chiave</translation>
    </message>
</context>
<context>
    <name>CKeywordSetModel</name>
    <message>
        <source>add keyword sets</source>
        <translation>aggiungi set di parole chiave</translation>
    </message>
    <message>
        <source>add keyword set</source>
        <translation>aggiungi set di parole chiave</translation>
    </message>
    <message>
        <source>add keywords to set</source>
        <translation>aggiungi parole chiave al set</translation>
    </message>
    <message>
        <source>add keyword to set</source>
        <translation>aggiungi parola chiave al set</translation>
    </message>
    <message>
        <source>move keyword sets</source>
        <translation>sposta set di parole chiave</translation>
    </message>
    <message>
        <source>move keyword set</source>
        <translation>sposta set di parole chiave</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>rinomina set</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Imposta scorciatoia</translation>
    </message>
    <message>
        <source>remove keyword sets</source>
        <translation>rimuovi set di parole chiave</translation>
    </message>
    <message>
        <source>Sets/Keywords</source>
        <translation>Set/Parole chiave</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Scorciatoia</translation>
    </message>
</context>
<context>
    <name>CKeywordSetsWidget</name>
    <message>
        <source>Manage...</source>
        <translation>Gestisci...</translation>
    </message>
    <message>
        <source>For keywords that you often need: a click on one gives it to the selected photos. To make a set of them, click Manage...</source>
        <translation>Per le parole chiave usate spesso: un clic le assegna alle foto selezionate. Per farne un set, fare clic su “Gestisci...”.</translation>
    </message>
</context>
<context>
    <name>CKeywordsController</name>
    <message>
        <source>there are no keywords in it</source>
        <translation>non contiene parole chiave</translation>
    </message>
    <message>
        <source>nested too deeply</source>
        <translation>troppi livelli annidati</translation>
    </message>
</context>
<context>
    <name>CLManager</name>
    <message>
        <source>No OpenCL platforms available</source>
        <translation>Nessuna piattaforma OpenCL disponibile</translation>
    </message>
    <message>
        <source>Could not locate any OpenCL devices</source>
        <translation>Nessun dispositivo OpenCL trovato</translation>
    </message>
</context>
<context>
    <name>CLSettingsWidget</name>
    <message>
        <source>Use OpenCL</source>
        <translation>Usa OpenCL</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Accelerazione hardware</translation>
    </message>
    <message>
        <source>Use OpenCL to access graphics card computing resources (GPU).  Often this boosts the application&apos;s processing speed.  If you have a compatible graphics card installed, it is displayed below.&lt;br&gt;&lt;br&gt;&lt;b&gt;Important:&lt;/b&gt; You must install the latest driver for your graphics card from the manufacturer&apos;s website to use OpenCL.</source>
        <translation>Usare OpenCL per accedere alle risorse di calcolo della scheda grafica (GPU).  Spesso aumenta la velocità di elaborazione dell’applicazione.  Se è installata una scheda grafica compatibile, viene mostrata qui sotto.&lt;br&gt;&lt;br&gt;&lt;b&gt;Importante:&lt;/b&gt; per usare OpenCL è necessario installare il driver più recente della scheda grafica dal sito web del produttore.</translation>
    </message>
    <message>
        <source>OpenCL is disabled because no supported GPUs were detected.  Verify that the proper drivers are installed.</source>
        <translation>OpenCL è disattivato perché non sono state rilevate GPU supportate.  Verificare che siano installati i driver corretti.</translation>
    </message>
    <message>
        <source>Platform</source>
        <translation>Piattaforma</translation>
    </message>
    <message>
        <source>Graphics Cards</source>
        <translation>Schede grafiche</translation>
    </message>
    <message>
        <source>Minimum - for fast CPUs with low-end GPUs</source>
        <translation>Minimo - per CPU veloci con GPU di fascia bassa</translation>
    </message>
    <message>
        <source>Low - for systems with lower processing capabilities</source>
        <translation>Basso - per sistemi con capacità di elaborazione ridotte</translation>
    </message>
    <message>
        <source>Standard - for average systems</source>
        <translation>Standard - per sistemi medi</translation>
    </message>
    <message>
        <source>High - for high-performance systems</source>
        <translation>Alto - per sistemi ad alte prestazioni</translation>
    </message>
    <message>
        <source>OpenCL Utilization:</source>
        <translation>Utilizzo di OpenCL:</translation>
    </message>
    <message>
        <source>Speed test</source>
        <translation>Test di velocità</translation>
    </message>
    <message>
        <source>You can find the best OpenCL Utilization setting for your system by running a speed test. To run the test, choose the setting you want, restart the application, and select a batch of 20-30 typical RAW images. In the Standard View, run one of the output options and make note of the processing time that displays above the Glintmark 2 toolbar when the processing is complete. Run the test with different OpenCL Utilization settings, including turning OpenCL off, and compare the results for the fastest time.</source>
        <translation>Con un test di velocità si può trovare l’impostazione migliore di Utilizzo di OpenCL per il proprio sistema. Per eseguire il test, scegliere l’impostazione desiderata, riavviare l’applicazione e selezionare 20-30 immagini RAW tipiche. Nella Vista standard, eseguire una delle opzioni di output e annotare il tempo di elaborazione mostrato sopra la barra degli strumenti di Glintmark 2 al termine. Ripetere il test con impostazioni diverse di Utilizzo di OpenCL, anche con OpenCL disattivato, e confrontare i risultati per trovare il tempo più breve.</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Riavviare l’applicazione per applicare le modifiche.</translation>
    </message>
    <message>
        <source>OpenCL is unavailable because no compatible graphics cards were detected.</source>
        <translation>OpenCL non è disponibile perché non sono state rilevate schede grafiche compatibili.</translation>
    </message>
</context>
<context>
    <name>CLabelControlPropertyCell</name>
    <message>
        <source>Label: </source>
        <translation>Etichetta: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Nessuna</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rossa</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gialla</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Viola</translation>
    </message>
</context>
<context>
    <name>CMetadataWidget</name>
    <message>
        <source>Metadata Set</source>
        <translation>Set di metadati</translation>
    </message>
    <message>
        <source>Manage...</source>
        <translation>Gestisci...</translation>
    </message>
    <message>
        <source>These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose &quot;Copy Selective Image Settings&quot;, check only these fields in &quot;Main Layer: Advanced&quot; &gt; &quot;IPTC&quot;, then paste.</source>
        <translation>Questi campi riguardano solo %1, le parole chiave tutte le foto selezionate. Per copiare i campi nelle altre, scegliere “Copia impostazioni selettive”, attivare solo questi campi in “Livello principale: avanzate” &gt; “IPTC”, poi incollare.</translation>
    </message>
</context>
<context>
    <name>CPositionGrid</name>
    <message>
        <source>Position Grid</source>
        <translation>Griglia di posizione</translation>
    </message>
    <message>
        <source>The Position Grid widget lets you choose one of nine positions.</source>
        <translation>La griglia di posizione permette di scegliere una di nove posizioni.</translation>
    </message>
    <message>
        <source>Top left</source>
        <translation>In alto a sinistra</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>In alto</translation>
    </message>
    <message>
        <source>Top right</source>
        <translation>In alto a destra</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>A sinistra</translation>
    </message>
    <message>
        <source>Center</source>
        <translation>Centro</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>A destra</translation>
    </message>
    <message>
        <source>Bottom left</source>
        <translation>In basso a sinistra</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>In basso</translation>
    </message>
    <message>
        <source>Bottom right</source>
        <translation>In basso a destra</translation>
    </message>
</context>
<context>
    <name>CPresetRemoveCmd</name>
    <message>
        <source>remove preset</source>
        <translation>rimuovi preset</translation>
    </message>
    <message>
        <source>remove presets</source>
        <translation>rimuovi preset</translation>
    </message>
</context>
<context>
    <name>CPresetsController</name>
    <message>
        <source>Please type a name.</source>
        <translation>Digitare un nome.</translation>
    </message>
    <message>
        <source>A name can&apos;t begin with a dot or contain any of these characters: %1</source>
        <translation>Un nome non può iniziare con un punto né contenere questi caratteri: %1</translation>
    </message>
    <message>
        <source>This name is too long.</source>
        <translation>Questo nome è troppo lungo.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>“%1” esiste già.</translation>
    </message>
    <message>
        <source>Untitled Folder</source>
        <translation>Cartella senza titolo</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Senza titolo</translation>
    </message>
</context>
<context>
    <name>CPresetsDataModel</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be renamed.</source>
        <translation>Impossibile rinominare “%1”.</translation>
    </message>
    <message>
        <source>Show</source>
        <translation>Mostra</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Show in My Favorites presets Menu</source>
        <translation>Mostra nel menu dei preset Preferiti</translation>
    </message>
    <message>
        <source>To make a preset, edit a photo. Then click + in the Presets panel.</source>
        <translation>Per creare un preset, modificare una foto. Poi fare clic su + nel pannello Preset.</translation>
    </message>
</context>
<context>
    <name>CPresetsMoveCmd</name>
    <message>
        <source>move preset</source>
        <translation>sposta preset</translation>
    </message>
    <message>
        <source>move presets</source>
        <translation>sposta preset</translation>
    </message>
</context>
<context>
    <name>CPresetsWidget</name>
    <message>
        <source>My Favorites</source>
        <translation>Preferiti</translation>
    </message>
    <message>
        <source>Add Preset</source>
        <translation>Aggiungi preset</translation>
    </message>
    <message>
        <source>Add Folder</source>
        <translation>Aggiungi cartella</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Elimina</translation>
    </message>
    <message>
        <source>View preset settings</source>
        <translation>Vedi impostazioni del preset</translation>
    </message>
    <message>
        <source>Allows you to delete and organize presets by creating folders.</source>
        <translation>Permette di eliminare i preset e di ordinarli in cartelle.</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fine</translation>
    </message>
    <message>
        <source>Manage</source>
        <translation>Gestisci</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Senza titolo</translation>
    </message>
    <message>
        <source>The preset could not be saved.</source>
        <translation>Impossibile salvare il preset.</translation>
    </message>
</context>
<context>
    <name>CRGBStatusWidget</name>
    <message>
        <source>Color under the pointer. Click to choose how it is shown.</source>
        <translation>Colore sotto il puntatore. Fare clic per scegliere come mostrarlo.</translation>
    </message>
    <message>
        <source>Display Format</source>
        <translation>Formato di visualizzazione</translation>
    </message>
    <message>
        <source>8-bit</source>
        <translation>8 bit</translation>
    </message>
    <message>
        <source>16-bit</source>
        <translation>16 bit</translation>
    </message>
    <message>
        <source>Percent</source>
        <translation>Percentuale</translation>
    </message>
    <message>
        <source>Sample Size</source>
        <translation>Area campione</translation>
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
        <translation>Gamma</translation>
    </message>
    <message>
        <source>Linear (1.0)</source>
        <translation>Lineare (1,0)</translation>
    </message>
    <message>
        <source>sRGB (~2.2)</source>
        <translation>sRGB (~2,2)</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Origine</translation>
    </message>
    <message>
        <source>Camera Space</source>
        <translation>Spazio fotocamera</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Spazio di lavoro</translation>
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
        <translation>Assegna valutazione (stelle): %1</translation>
    </message>
</context>
<context>
    <name>CRegionDataModel</name>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
</context>
<context>
    <name>CRegionManager</name>
    <message>
        <source>Main Layer</source>
        <translation>Livello principale</translation>
    </message>
    <message>
        <source>Move layer</source>
        <translation>Sposta livello</translation>
    </message>
    <message>
        <source>Move region</source>
        <translation>Sposta area</translation>
    </message>
    <message>
        <source>Too Many Layers</source>
        <translation>Troppi livelli</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of layers allowed.</source>
        <translation>È stato raggiunto il numero massimo di livelli consentito.</translation>
    </message>
    <message>
        <source>New Layer: %1</source>
        <translation>Nuovo livello: %1</translation>
    </message>
    <message>
        <source>Layer added: %1</source>
        <translation>Livello aggiunto: %1</translation>
    </message>
    <message>
        <source> Copy</source>
        <translation> Copia</translation>
    </message>
    <message>
        <source>Duplicate %1</source>
        <translation>Duplica %1</translation>
    </message>
    <message>
        <source>Delete Layer: %1</source>
        <translation>Elimina livello: %1</translation>
    </message>
    <message>
        <source>Delete Region: %1</source>
        <translation>Elimina area: %1</translation>
    </message>
    <message>
        <source>Invert Layer: %1</source>
        <translation>Inverti livello: %1</translation>
    </message>
    <message>
        <source>Change Layer Name: %1</source>
        <translation>Cambia nome livello: %1</translation>
    </message>
    <message>
        <source>Enable Layer: %1</source>
        <translation>Attiva livello: %1</translation>
    </message>
    <message>
        <source>Disable Layer: %1</source>
        <translation>Disattiva livello: %1</translation>
    </message>
    <message>
        <source>Change Region Name: %1</source>
        <translation>Cambia nome area: %1</translation>
    </message>
    <message>
        <source>Enable Region: %1</source>
        <translation>Attiva area: %1</translation>
    </message>
    <message>
        <source>Disable Region: %1</source>
        <translation>Disattiva area: %1</translation>
    </message>
    <message>
        <source>Select Layer: %1</source>
        <translation>Seleziona livello: %1</translation>
    </message>
</context>
<context>
    <name>CRegionManagerView</name>
    <message>
        <source>Layers</source>
        <translation>Livelli</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Per iniziare, aggiungere un livello Regola o Correggi/Clona.</translation>
    </message>
    <message>
        <source>Add Layer</source>
        <translation>Aggiungi livello</translation>
    </message>
    <message>
        <source>Adjust</source>
        <translation>Regola</translation>
    </message>
    <message>
        <source>Add Heal/Clone Layer</source>
        <translation>Aggiungi livello Correggi/Clona</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Correggi/Clona</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Duplica</translation>
    </message>
    <message>
        <source>Invert Layer</source>
        <translation>Inverti livello</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Elimina</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Mano</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Cerchio</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Poligono</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Curva</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pennello</translation>
    </message>
    <message>
        <source>To adjust the photo, choose another layer.</source>
        <translation>Per regolare la foto, scegliere un altro livello.</translation>
    </message>
</context>
<context>
    <name>CSelectiveColorWidget</name>
    <message>
        <source>Choose the color to change</source>
        <translation>Scegliere il colore da modificare</translation>
    </message>
    <message>
        <source>Pick the color to change from the photo</source>
        <translation>Prelevare dalla foto il colore da modificare</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Tonalità</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturazione</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminanza</translation>
    </message>
    <message>
        <source>Range</source>
        <translation>Intervallo</translation>
    </message>
    <message>
        <source>Distance</source>
        <translation>Distanza</translation>
    </message>
    <message>
        <source>Sat. Falloff</source>
        <translation>Decad. sat.</translation>
    </message>
    <message>
        <source>Val. Falloff</source>
        <translation>Decad. val.</translation>
    </message>
    <message>
        <source>Show Mask</source>
        <translation>Mostra maschera</translation>
    </message>
    <message>
        <source>Reds</source>
        <translation>Rossi</translation>
    </message>
    <message>
        <source>Yellows</source>
        <translation>Gialli</translation>
    </message>
    <message>
        <source>Greens</source>
        <translation>Verdi</translation>
    </message>
    <message>
        <source>Cyans</source>
        <translation>Ciani</translation>
    </message>
    <message>
        <source>Blues</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Magentas</source>
        <translation>Magenta</translation>
    </message>
    <message>
        <source>Custom Color %1</source>
        <translation>Colore personalizzato %1</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryModel</name>
    <message>
        <source>Initial Settings</source>
        <translation>Impostazioni iniziali</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryWidget</name>
    <message>
        <source>History</source>
        <translation>Cronologia</translation>
    </message>
    <message>
        <source>Revert History</source>
        <translation>Ripristina cronologia</translation>
    </message>
</context>
<context>
    <name>CSettingsLayersWidget</name>
    <message>
        <source>Adjustment Layers</source>
        <translation>Livelli di regolazione</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeController</name>
    <message>
        <source>Channel Curves</source>
        <translation>Curve dei canali</translation>
    </message>
    <message>
        <source>Curve adjustment for RGB, Red, Green, and Blue</source>
        <translation>Regolazione delle curve per RGB, rosso, verde e blu</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Punti curva</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Correggi/Clona</translation>
    </message>
    <message>
        <source>All</source>
        <translation>Tutte</translation>
    </message>
    <message>
        <source>Current</source>
        <translation>Attuali</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Nessuna</translation>
    </message>
    <message>
        <source>On</source>
        <translation>Attivo</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Disattivo</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeDialog</name>
    <message>
        <source>All</source>
        <translation>Tutte</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Nessuna</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Salva preset</translation>
    </message>
    <message>
        <source>Select Settings</source>
        <translation>Seleziona impostazioni</translation>
    </message>
    <message>
        <source>Name:</source>
        <translation>Nome:</translation>
    </message>
    <message>
        <source>Main Layer: Basic</source>
        <translation>Livello principale: base</translation>
    </message>
    <message>
        <source>Main Layer: Advanced</source>
        <translation>Livello principale: avanzate</translation>
    </message>
    <message>
        <source>Select all Settings</source>
        <translation>Seleziona tutte le impostazioni</translation>
    </message>
    <message>
        <source>Select no Settings</source>
        <translation>Deseleziona tutte le impostazioni</translation>
    </message>
    <message>
        <source>View Preset</source>
        <translation>Vedi preset</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Set di copia</translation>
    </message>
    <message>
        <source>A name can&apos;t be empty, begin with a dot, or contain any of these characters: %1</source>
        <translation>Un nome non può essere vuoto, iniziare con un punto né contenere questi caratteri: %1</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeModel</name>
    <message>
        <source>Value</source>
        <translation>Valore</translation>
    </message>
    <message>
        <source>Setting</source>
        <translation>Impostazione</translation>
    </message>
</context>
<context>
    <name>CShapeRegionItem</name>
    <message>
        <source>Move Point</source>
        <translation>Sposta punto</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Aggiungi punto</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Sposta origine clone</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Sposta area</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Ridimensiona sfumatura</translation>
    </message>
    <message>
        <source>Delete Point</source>
        <translation>Elimina punto</translation>
    </message>
</context>
<context>
    <name>CShortcutWidget</name>
    <message>
        <source>Accept</source>
        <translation>Accetta</translation>
    </message>
    <message>
        <source>No shortcut</source>
        <translation>Nessuna scorciatoia</translation>
    </message>
</context>
<context>
    <name>CSimpleSearchWidget</name>
    <message>
        <source>Search</source>
        <translation>Cerca</translation>
    </message>
    <message>
        <source>Finds photos in all catalogs by name, keyword, place or camera</source>
        <translation>Trova foto in tutti i cataloghi per nome, parola chiave, luogo o fotocamera</translation>
    </message>
    <message>
        <source>End the search</source>
        <translation>Termina la ricerca</translation>
    </message>
</context>
<context>
    <name>CSlideshowController</name>
    <message>
        <source>Glintmark 2 Slideshow</source>
        <translation>Presentazione Glintmark 2</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettings</name>
    <message>
        <source>Slideshow</source>
        <translation>Presentazione</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettingsView</name>
    <message>
        <source>Playback</source>
        <translation>Riproduzione</translation>
    </message>
    <message>
        <source>Layout</source>
        <translation>Layout</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titolo</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>Color Well. Select an adjustment color.</source>
        <translation>Selettore colore. Selezionare un colore di regolazione.</translation>
    </message>
    <message>
        <source>The Color Well lets you choose an adjustment color.</source>
        <translation>Il selettore colore permette di scegliere un colore di regolazione.</translation>
    </message>
    <message>
        <source>Font</source>
        <translation>Carattere</translation>
    </message>
    <message>
        <source>Auto Advance</source>
        <translation>Avanzamento automatico</translation>
    </message>
    <message>
        <source>Duration</source>
        <translation>Durata</translation>
    </message>
    <message>
        <source>Frame</source>
        <translation>Cornice</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Larghezza</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Altezza</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Sfondo</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>A sinistra</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>A destra</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>In alto</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>In basso</translation>
    </message>
    <message>
        <source>Show Guides</source>
        <translation>Mostra guide</translation>
    </message>
    <message>
        <source>Inset</source>
        <translation>Nella foto</translation>
    </message>
    <message>
        <source>Position</source>
        <translation>Posizione</translation>
    </message>
    <message>
        <source>Add metadata fields</source>
        <translation>Aggiungi campi metadati</translation>
    </message>
    <message>
        <source>Remove the selected fields</source>
        <translation>Rimuovi i campi selezionati</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Schermo intero</translation>
    </message>
    <message>
        <source>Play</source>
        <translation>Riproduci</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Interrompi</translation>
    </message>
</context>
<context>
    <name>CTagControlPropertyCell</name>
    <message>
        <source>Clear Flag</source>
        <translation>Togli contrassegno</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Contrassegna come scelta</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Contrassegna come scartata</translation>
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
        <translation>Impostazioni importazione e cache</translation>
    </message>
    <message>
        <source>Create Previews during Importing and File System Browsing</source>
        <translation>Crea anteprime durante l’importazione e la navigazione nel file system</translation>
    </message>
    <message>
        <source>&lt;b&gt;Notice:&lt;/b&gt; Some RAW files from Panasonic cameras and some TIFF files may not contain an embedded thumbnail or preview. If you disable Previews, &lt;u&gt;no thumbnails&lt;/u&gt; will display for these images.</source>
        <translation>&lt;b&gt;Avviso:&lt;/b&gt; alcuni file RAW di fotocamere Panasonic e alcuni file TIFF possono non contenere una miniatura o un’anteprima incorporata. Se le anteprime sono disattivate, per queste immagini non verrà mostrata &lt;u&gt;alcuna miniatura&lt;/u&gt;.</translation>
    </message>
    <message>
        <source>Uncheck to turn off the automatic generation of thumbnails and previews when you import and scan files. 
Note: When this setting is unchecked, you might not be able to view off-line files.</source>
        <translation>Deselezionare per disattivare la creazione automatica di miniature e anteprime durante l’importazione e la scansione dei file. 
Nota: se questa impostazione è deselezionata, potrebbe non essere possibile vedere i file non in linea.</translation>
    </message>
    <message>
        <source>Check Cache Size every</source>
        <translation>Controlla dimensione cache ogni</translation>
    </message>
    <message>
        <source>sessions</source>
        <translation>sessioni</translation>
    </message>
    <message>
        <source>How often do you want Glintmark 2 to check and reset the cache size?</source>
        <translation>Con quale frequenza Glintmark 2 deve controllare e ridurre la cache?</translation>
    </message>
    <message>
        <source>Days</source>
        <translation>Giorni</translation>
    </message>
    <message>
        <source>Weeks</source>
        <translation>Settimane</translation>
    </message>
    <message>
        <source>Months</source>
        <translation>Mesi</translation>
    </message>
    <message>
        <source>Remove cached items not viewed in the last</source>
        <translation>Rimuovi dalla cache gli elementi non visti negli ultimi</translation>
    </message>
    <message>
        <source>When checking the cache size, always remove items older than this.  (Set to zero to disable.)</source>
        <translation>Al controllo della cache, rimuovere sempre gli elementi più vecchi di questo valore.  (Zero per disattivare.)</translation>
    </message>
    <message>
        <source>Target Cache Size</source>
        <translation>Dimensione cache desiderata</translation>
    </message>
    <message>
        <source>MB</source>
        <translation>MB</translation>
    </message>
    <message>
        <source>Keep the cache size below this amount. (Set to zero to empty the cache.)</source>
        <translation>Mantenere la cache sotto questa dimensione. (Zero per svuotare la cache.)</translation>
    </message>
    <message>
        <source>Current cache size: %1 MB with %2 MB available</source>
        <translation>Dimensione attuale della cache: %1 MB, %2 MB disponibili</translation>
    </message>
</context>
<context>
    <name>CameraProfilingWidget</name>
    <message>
        <source>Enable Equalizer</source>
        <translation>Attiva equalizzatore</translation>
    </message>
    <message>
        <source>RAW Exp.</source>
        <translation>Esp. RAW</translation>
    </message>
    <message>
        <source>Generated Profiles</source>
        <translation>Profili generati</translation>
    </message>
    <message>
        <source>Disable Equalizer</source>
        <translation>Disattiva equalizzatore</translation>
    </message>
    <message>
        <source>RAW Exposure</source>
        <translation>Esposizione RAW</translation>
    </message>
    <message>
        <source>Enable Input Profile</source>
        <translation>Attiva profilo di input</translation>
    </message>
    <message>
        <source>Disable Input Profile</source>
        <translation>Disattiva profilo di input</translation>
    </message>
    <message>
        <source>Input Profile</source>
        <translation>Profilo di input</translation>
    </message>
    <message>
        <source>Input Profile: %1</source>
        <translation>Profilo di input: %1</translation>
    </message>
    <message>
        <source>Color Chart</source>
        <translation>Tabella colori</translation>
    </message>
    <message>
        <source>The color chart in the photo</source>
        <translation>La tabella colori nella foto</translation>
    </message>
    <message>
        <source>Create Profile</source>
        <translation>Crea profilo</translation>
    </message>
    <message>
        <source>Save Profile Image</source>
        <translation>Salva immagine profilo</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Camera Profiling</source>
        <translation>Profili fotocamera</translation>
    </message>
    <message>
        <source>Measuring...</source>
        <translation>Misurazione in corso...</translation>
    </message>
    <message>
        <source>Saved to: %1</source>
        <translation>Salvato in: %1</translation>
    </message>
</context>
<context>
    <name>CaptionEditDialog</name>
    <message>
        <source>Caption</source>
        <translation>Didascalia</translation>
    </message>
    <message>
        <source>Enter a caption</source>
        <translation>Inserire una didascalia</translation>
    </message>
</context>
<context>
    <name>CatalogCommand</name>
    <message>
        <source>%1 belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>%1 appartiene a un catalogo. Spostare la foto nel pannello Cataloghi.</translation>
    </message>
    <message>
        <source>%1 is also in the catalog &quot;%2&quot;, which would lose it. Rename or move the whole folder in &quot;File System&quot; instead: both catalogs follow.</source>
        <translation>%1 è anche nel catalogo “%2”, che perderebbe la foto. Rinominare o spostare invece l’intera cartella in “File system”: entrambi i cataloghi la seguono.</translation>
    </message>
    <message>
        <source>Error Deleting files</source>
        <translation>Errore nell’eliminazione dei file</translation>
    </message>
    <message>
        <source>Error undoing the deletion of files</source>
        <translation>Errore nell’annullamento dell’eliminazione dei file</translation>
    </message>
    <message>
        <source>These stay, as a program uses them, their name is taken or can&apos;t be read, or the other disk can&apos;t take them:</source>
        <translation>Questi restano al loro posto, perché un programma li sta usando, il nome è già in uso o illeggibile, o l’altro disco non può accoglierli:</translation>
    </message>
</context>
<context>
    <name>CatalogPathRemapDialog</name>
    <message>
        <source>Set Movable Catalog Paths</source>
        <translation>Imposta percorsi mobili del catalogo</translation>
    </message>
    <message>
        <source>Add</source>
        <translation>Aggiungi</translation>
    </message>
    <message>
        <source>Add descriptive text to identify the images stored here.</source>
        <translation>Aggiungere una descrizione per identificare le immagini conservate qui.</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Imposta...</translation>
    </message>
    <message>
        <source>Browse</source>
        <translation>Sfoglia</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Cancella</translation>
    </message>
    <message>
        <source>Clear Local Path; use Catalog Path instead</source>
        <translation>Cancella percorso locale; usa il percorso del catalogo</translation>
    </message>
    <message>
        <source>(No Note Set)</source>
        <translation>(Nessuna nota)</translation>
    </message>
    <message>
        <source>Add Note</source>
        <translation>Aggiungi nota</translation>
    </message>
    <message>
        <source>Edit Note</source>
        <translation>Modifica nota</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogo</translation>
    </message>
    <message>
        <source>Local</source>
        <translation>Locale</translation>
    </message>
    <message>
        <source>Edit Description</source>
        <translation>Modifica descrizione</translation>
    </message>
    <message>
        <source>Enter a description for this path.</source>
        <translation>Inserire una descrizione per questo percorso.</translation>
    </message>
    <message>
        <source>Select a local directory</source>
        <translation>Selezionare una cartella locale</translation>
    </message>
    <message>
        <source>The catalog can&apos;t be changed.</source>
        <translation>Impossibile modificare il catalogo.</translation>
    </message>
    <message>
        <source>This folder is inside the catalog and moves with it: %1</source>
        <translation>Questa cartella si trova nel catalogo e lo segue ovunque: %1</translation>
    </message>
    <message>
        <source>The movable paths were saved in the catalog, but this computer&apos;s folders could not be saved.</source>
        <translation>Il catalogo conosce i propri percorsi mobili, ma non è stato possibile salvare le cartelle di questo computer.</translation>
    </message>
    <message>
        <source>Missing: %1</source>
        <translation>Mancante: %1</translation>
    </message>
    <message>
        <source>Another Folder...</source>
        <translation>Altra cartella...</translation>
    </message>
    <message>
        <source>Where is &quot;%1&quot; now?</source>
        <translation>Dove si trova ora “%1”?</translation>
    </message>
    <message>
        <source>&lt;center&gt;&lt;b&gt;No Movable Catalog Paths Set&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;A Movable Catalog Path tells the catalog where a folder is now: after it was renamed or moved, or on another computer.&lt;/p&gt;
&lt;p&gt;Click the &apos;Add&apos; button, and choose the missing folder.&lt;/p&gt;</source>
        <translation>&lt;center&gt;&lt;b&gt;Nessun percorso mobile del catalogo impostato&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;Un percorso mobile indica al catalogo dove si trova ora una cartella: dopo che è stata rinominata o spostata, o su un altro computer.&lt;/p&gt;
&lt;p&gt;Fare clic sul pulsante “Aggiungi” e scegliere la cartella mancante.&lt;/p&gt;</translation>
    </message>
</context>
<context>
    <name>CatalogsDWidget</name>
    <message>
        <source>Catalogs</source>
        <translation>Cataloghi</translation>
    </message>
</context>
<context>
    <name>CheckControl</name>
    <message>
        <source>%1: On</source>
        <translation>%1: attivo</translation>
    </message>
    <message>
        <source>%1: Off</source>
        <translation>%1: disattivo</translation>
    </message>
</context>
<context>
    <name>CheckForUpdate</name>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Per questa copia di Glintmark 2 non è configurato alcun server di aggiornamento.</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Connessione al server in corso. Attendere...</translation>
    </message>
    <message>
        <source>Unable to connect to the server. Please try again later.</source>
        <translation>Impossibile connettersi al server. Riprovare più tardi.</translation>
    </message>
    <message>
        <source>You have the latest version</source>
        <translation>È installata la versione più recente</translation>
    </message>
</context>
<context>
    <name>CheckForUpdatesDialog</name>
    <message>
        <source>Check for Updates</source>
        <translation>Cerca aggiornamenti</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Connessione al server in corso. Attendere...</translation>
    </message>
</context>
<context>
    <name>CircleCloneContextView</name>
    <message>
        <source>Clone</source>
        <translation>Clona</translation>
    </message>
    <message>
        <source>Heal</source>
        <translation>Correggi</translation>
    </message>
    <message>
        <source>Mode</source>
        <translation>Modalità</translation>
    </message>
    <message>
        <source>Change mode to %1 </source>
        <translation>Cambia modalità in %1 </translation>
    </message>
</context>
<context>
    <name>CircleContextView</name>
    <message>
        <source>Feather</source>
        <translation>Sfumatura</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Dimensione</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Ridimensiona sfumatura</translation>
    </message>
    <message>
        <source>Resize Circle</source>
        <translation>Ridimensiona cerchio</translation>
    </message>
</context>
<context>
    <name>CircularRegionItem</name>
    <message>
        <source>Resize Circle</source>
        <translation>Ridimensiona cerchio</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Ridimensiona sfumatura</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Sposta origine clone</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Sposta area</translation>
    </message>
</context>
<context>
    <name>Color</name>
    <message>
        <source>Color</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Saturation of the duller colors</source>
        <translation>Saturazione dei colori più spenti</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Vividezza</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturazione</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Tonalità</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rosso</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Work in HSL instead of HSV</source>
        <translation>Lavora in HSL anziché in HSV</translation>
    </message>
    <message>
        <source>Keep Lightness</source>
        <translation>Mantieni luminosità</translation>
    </message>
</context>
<context>
    <name>ColorManagement</name>
    <message>
        <source>Color Management</source>
        <translation>Gestione colore</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>Con profilo ICC</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>Nessuna - Lineare</translation>
    </message>
</context>
<context>
    <name>ColorPreferencesWidget</name>
    <message>
        <source>Monitor Profile</source>
        <translation>Profilo monitor</translation>
    </message>
    <message>
        <source>System Default</source>
        <translation>Predefinito di sistema</translation>
    </message>
    <message>
        <source>Use the system default monitor profile.</source>
        <translation>Usa il profilo monitor predefinito del sistema.</translation>
    </message>
    <message>
        <source>Currently selected monitor profile</source>
        <translation>Profilo monitor attualmente selezionato</translation>
    </message>
    <message>
        <source>File Handling</source>
        <translation>Gestione file</translation>
    </message>
    <message>
        <source>Default JPEG Profile</source>
        <translation>Profilo JPEG predefinito</translation>
    </message>
    <message>
        <source>This profile is applied if a JPEG file has no embedded profile.</source>
        <translation>Questo profilo viene applicato se un file JPEG non ha un profilo incorporato.</translation>
    </message>
    <message>
        <source>Default TIFF Profile</source>
        <translation>Profilo TIFF predefinito</translation>
    </message>
    <message>
        <source>This profile is applied if a TIFF file has no embedded profile.</source>
        <translation>Questo profilo viene applicato se un file TIFF non ha un profilo incorporato.</translation>
    </message>
    <message>
        <source>Choose a default JPEG profile</source>
        <translation>Scegliere un profilo JPEG predefinito</translation>
    </message>
    <message>
        <source>Choose a default TIFF profile</source>
        <translation>Scegliere un profilo TIFF predefinito</translation>
    </message>
    <message>
        <source>A default profile is applied when a TIFF or JPEG image does not contain an embedded color profile. Generally, when a file does not include an embedded color profile, it was edited in a color space close to sRGB. Note that this is not the Working Space to be used for JPEG or TIFF images.</source>
        <translation>Un profilo predefinito viene applicato quando un’immagine TIFF o JPEG non contiene un profilo colore incorporato. In genere, un file senza profilo colore incorporato è stato modificato in uno spazio colore vicino a sRGB. Nota: questo non è lo spazio di lavoro da usare per le immagini JPEG o TIFF.</translation>
    </message>
    <message>
        <source>Select a profile</source>
        <translation>Selezionare un profilo</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>Choose a monitor profile</source>
        <translation>Scegliere un profilo monitor</translation>
    </message>
    <message>
        <source>Monitor Profile (*.*)</source>
        <translation>Profilo monitor (*.*)</translation>
    </message>
    <message>
        <source>Not a valid monitor profile.</source>
        <translation>Profilo monitor non valido.</translation>
    </message>
    <message>
        <source>Profile (*.*)</source>
        <translation>Profilo (*.*)</translation>
    </message>
    <message>
        <source>Not a valid input profile.</source>
        <translation>Profilo di input non valido.</translation>
    </message>
</context>
<context>
    <name>ColorStatusWidget</name>
    <message>
        <source>Soft Proofing</source>
        <translation>Prova colore</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Vista multi-immagine</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Blocca posizione e zoom</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Avviso clipping</translation>
    </message>
</context>
<context>
    <name>Commander</name>
    <message>
        <source>Paste Image Settings</source>
        <translation>Incolla impostazioni immagine</translation>
    </message>
</context>
<context>
    <name>ContactFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Colonne</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Righe</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Spaziatura</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Didascalia</translation>
    </message>
    <message>
        <source>Text size</source>
        <translation>Dimensione testo</translation>
    </message>
</context>
<context>
    <name>ContainerChangeCommand</name>
    <message>
        <source>Change Container</source>
        <translation>Cambia cartella</translation>
    </message>
</context>
<context>
    <name>ContainerTree</name>
    <message>
        <source>Moves the files on the disk to &quot;%1&quot;.</source>
        <translation>Sposta i file sul disco in “%1”.</translation>
    </message>
    <message>
        <source>Copies the files on the disk to &quot;%1&quot;.</source>
        <translation>Copia i file sul disco in “%1”.</translation>
    </message>
    <message>
        <source>Moves the folder on the disk to &quot;%1&quot;.</source>
        <translation>Sposta la cartella sul disco in “%1”.</translation>
    </message>
</context>
<context>
    <name>CopyMoveDBCommand</name>
    <message>
        <source>Copy/Move items in database.</source>
        <translation>Copia/sposta elementi nel database.</translation>
    </message>
</context>
<context>
    <name>CopySetData</name>
    <message>
        <source>Copy Set: %1</source>
        <translation>Set di copia: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataController</name>
    <message>
        <source>The shortcut was not set.</source>
        <translation>La scorciatoia non è stata impostata.</translation>
    </message>
    <message>
        <source>The shortcut %1 is being used by %2</source>
        <translation>La scorciatoia %1 è usata da %2</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Set di copia</translation>
    </message>
    <message>
        <source>These copy sets could not be saved: %1</source>
        <translation>Impossibile salvare questi set di copia: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataModel</name>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Scorciatoia</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Sostituire la scorciatoia esistente?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Questa scorciatoia è già assegnata a %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Sostituisci</translation>
    </message>
</context>
<context>
    <name>CopySetPreferencesWidget</name>
    <message>
        <source>Copy Sets</source>
        <translation>Set di copia</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Aggiungi...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Modifica attuale...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Rimuovi attuale</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Set di copia</translation>
    </message>
</context>
<context>
    <name>Crop</name>
    <message>
        <source>Rotation and Crop</source>
        <translation>Rotazione e ritaglio</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Angolo</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Raddrizza</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Rifletti</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Ritaglio</translation>
    </message>
    <message>
        <source>Adjust Crop</source>
        <translation>Regola ritaglio</translation>
    </message>
</context>
<context>
    <name>CropEditDialog</name>
    <message>
        <source>aspect</source>
        <translation>proporzioni</translation>
    </message>
    <message>
        <source>pixels</source>
        <translation>pixel</translation>
    </message>
    <message>
        <source>Crop Size</source>
        <translation>Dimensioni ritaglio</translation>
    </message>
    <message>
        <source>The name used for this Crop Preset.</source>
        <translation>Il nome usato per questo preset di ritaglio.</translation>
    </message>
    <message>
        <source>The width and height are represented as an aspect ratio</source>
        <translation>Larghezza e altezza sono espresse come proporzioni</translation>
    </message>
    <message>
        <source>The width and height are specified as exact pixel sizes</source>
        <translation>Larghezza e altezza sono espresse in pixel esatti</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Larghezza</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Altezza</translation>
    </message>
</context>
<context>
    <name>CropPreferencesWidget</name>
    <message>
        <source>Crop Tool</source>
        <translation>Strumento Ritaglio</translation>
    </message>
    <message>
        <source>Opacity of cropped-out area</source>
        <translation>Opacità dell’area esclusa dal ritaglio</translation>
    </message>
    <message>
        <source>Grid sections</source>
        <translation>Sezioni griglia</translation>
    </message>
    <message>
        <source>Show frame</source>
        <translation>Mostra cornice</translation>
    </message>
    <message>
        <source>Show grid</source>
        <translation>Mostra griglia</translation>
    </message>
    <message>
        <source>Show Crop dimensions</source>
        <translation>Mostra dimensioni ritaglio</translation>
    </message>
    <message>
        <source>Always</source>
        <translation>Sempre</translation>
    </message>
    <message>
        <source>Never</source>
        <translation>Mai</translation>
    </message>
    <message>
        <source>Dragging</source>
        <translation>Trascinando</translation>
    </message>
    <message>
        <source>Crop Sizes</source>
        <translation>Dimensioni ritaglio</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Aggiungi...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Modifica attuale...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Rimuovi attuale</translation>
    </message>
    <message>
        <source>The crop sizes could not be saved.</source>
        <translation>Impossibile salvare le dimensioni di ritaglio.</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Enable Crop</source>
        <translation>Attiva ritaglio</translation>
    </message>
    <message>
        <source>Lock height and width aspect ratio</source>
        <translation>Blocca le proporzioni tra altezza e larghezza</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Strumento Ritaglio</translation>
    </message>
    <message>
        <source>Fit</source>
        <translation>Adatta</translation>
    </message>
    <message>
        <source>Fit the crop to the maximum size</source>
        <translation>Adatta il ritaglio alla dimensione massima</translation>
    </message>
    <message>
        <source>Add the current crop as a preset</source>
        <translation>Aggiungi il ritaglio attuale come preset</translation>
    </message>
    <message>
        <source>Switch height and width</source>
        <translation>Scambia altezza e larghezza</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fine</translation>
    </message>
    <message>
        <source>Select a crop preset</source>
        <translation>Selezionare un preset di ritaglio</translation>
    </message>
    <message>
        <source>Crop mode</source>
        <translation>Modalità ritaglio</translation>
    </message>
    <message>
        <source>Aspect</source>
        <translation>Proporzioni</translation>
    </message>
    <message>
        <source>Pixels</source>
        <translation>Pixel</translation>
    </message>
    <message>
        <source>Set crop width</source>
        <translation>Imposta larghezza ritaglio</translation>
    </message>
    <message>
        <source>Set crop height</source>
        <translation>Imposta altezza ritaglio</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Personalizzato</translation>
    </message>
    <message>
        <source>Enable/Disable Crop</source>
        <translation>Attiva/disattiva ritaglio</translation>
    </message>
    <message>
        <source>Swap Crop Dimensions</source>
        <translation>Scambia dimensioni ritaglio</translation>
    </message>
    <message>
        <source>Adjust Crop Units</source>
        <translation>Regola unità ritaglio</translation>
    </message>
    <message>
        <source>Lock/Unlock Aspect</source>
        <translation>Blocca/sblocca proporzioni</translation>
    </message>
    <message>
        <source>Crop Preset Name</source>
        <translation>Nome preset di ritaglio</translation>
    </message>
    <message>
        <source>Enter a name for the crop preset</source>
        <translation>Inserire un nome per il preset di ritaglio</translation>
    </message>
    <message>
        <source>That name is already in the list. Please enter a different name.</source>
        <translation>Questo nome è già nell’elenco. Inserire un nome diverso.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain a semicolon.</source>
        <translation>Un nome non può contenere un punto e virgola.</translation>
    </message>
    <message>
        <source>The preset can&apos;t be saved. Please check that your disk is not full.</source>
        <translation>Impossibile salvare il preset. Controllare che il disco non sia pieno.</translation>
    </message>
</context>
<context>
    <name>Curves</name>
    <message>
        <source>Curves</source>
        <translation>Curve</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Applica curve</translation>
    </message>
    <message>
        <source>The curve to edit</source>
        <translation>La curva da modificare</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rosso</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>The histogram of the photo after or before the curves</source>
        <translation>L’istogramma della foto dopo o prima delle curve</translation>
    </message>
    <message>
        <source>After</source>
        <translation>Dopo</translation>
    </message>
    <message>
        <source>Before</source>
        <translation>Prima</translation>
    </message>
    <message>
        <source>In</source>
        <translation>In</translation>
    </message>
    <message>
        <source>Input value of the point</source>
        <translation>Valore di input del punto</translation>
    </message>
    <message>
        <source>Out</source>
        <translation>Out</translation>
    </message>
    <message>
        <source>Output value of the point</source>
        <translation>Valore di output del punto</translation>
    </message>
    <message>
        <source>Delete the point</source>
        <translation>Elimina il punto</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Contrasto automatico</translation>
    </message>
    <message>
        <source>Reset this channel</source>
        <translation>Reimposta questo canale</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>Reset all channels</source>
        <translation>Reimposta tutti i canali</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Reimposta tutto</translation>
    </message>
</context>
<context>
    <name>CurvesWidget</name>
    <message>
        <source>Copy the curve as text</source>
        <translation>Copia la curva come testo</translation>
    </message>
    <message>
        <source>Problem getting version histogram for auto contrast.</source>
        <translation>Impossibile ottenere l’istogramma della versione per il contrasto automatico.</translation>
    </message>
    <message>
        <source>Curve Point</source>
        <translation>Punto curva</translation>
    </message>
    <message>
        <source>Set curve point IN value</source>
        <translation>Imposta valore IN del punto curva</translation>
    </message>
    <message>
        <source>Set curve point OUT value</source>
        <translation>Imposta valore OUT del punto curva</translation>
    </message>
    <message>
        <source>Delete Curve Point</source>
        <translation>Elimina punto curva</translation>
    </message>
    <message>
        <source>Reset Curve</source>
        <translation>Reimposta curva</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Contrasto automatico</translation>
    </message>
</context>
<context>
    <name>CustomFormatWidget</name>
    <message>
        <source>Layout</source>
        <translation>Layout</translation>
    </message>
</context>
<context>
    <name>DBNewFolderCommand</name>
    <message>
        <source>New Folder</source>
        <translation>Nuova cartella</translation>
    </message>
</context>
<context>
    <name>DBRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Rimuovi cartella vuota</translation>
    </message>
</context>
<context>
    <name>DBRenameFolderCommand</name>
    <message>
        <source>Rename catalog folder to: </source>
        <translation>Rinomina cartella di catalogo in: </translation>
    </message>
</context>
<context>
    <name>DBView</name>
    <message>
        <source>Catalogs</source>
        <translation>Cataloghi</translation>
    </message>
    <message>
        <source>Show Subfolders</source>
        <translation>Mostra sottocartelle</translation>
    </message>
    <message>
        <source>Move catalog folder</source>
        <translation>Sposta cartella di catalogo</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Nuova cartella libreria...</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Rinomina</translation>
    </message>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Rimuovi cartella vuota</translation>
    </message>
    <message>
        <source>Open in file manager</source>
        <translation>Apri nel gestore file</translation>
    </message>
    <message>
        <source>Set Movable Paths...</source>
        <translation>Imposta percorsi mobili...</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogo</translation>
    </message>
    <message>
        <source>Select the folder that should contain the new one.</source>
        <translation>Selezionare la cartella in cui creare quella nuova.</translation>
    </message>
    <message>
        <source>New Library Folder</source>
        <translation>Nuova cartella libreria</translation>
    </message>
    <message>
        <source>New Folder:</source>
        <translation>Nuova cartella:</translation>
    </message>
    <message>
        <source>New Folder</source>
        <translation>Nuova cartella</translation>
    </message>
    <message>
        <source>Create Folder (%1)</source>
        <translation>Crea cartella (%1)</translation>
    </message>
    <message>
        <source>There was a problem with the path.</source>
        <translation>Si è verificato un problema con il percorso.</translation>
    </message>
    <message>
        <source>Select the catalog to close.</source>
        <translation>Selezionare il catalogo da chiudere.</translation>
    </message>
    <message>
        <source>Select the catalog first.</source>
        <translation>Selezionare prima il catalogo.</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Scrivi file XMP standard</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Scrivi file XMP Glintmark</translation>
    </message>
    <message>
        <source>Selections from more than one database can&apos;t be dragged and dropped</source>
        <translation>Non è possibile trascinare selezioni da più di un database</translation>
    </message>
    <message>
        <source>No copy or move action required.</source>
        <translation>Non occorre copiare né spostare nulla.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Sposta versioni</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Copia versioni</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Spostamento versioni</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Copia delle versioni</translation>
    </message>
    <message>
        <source>Moving catalog folder</source>
        <translation>Spostamento cartella di catalogo</translation>
    </message>
    <message>
        <source>These photos stay in their folder on the disk. Hold Ctrl to copy them here.</source>
        <translation>Queste foto restano nella loro cartella sul disco. Tenere premuto Ctrl per copiarle qui.</translation>
    </message>
    <message>
        <source>Moves the folder to &quot;%1&quot; in the catalog only. On the disk it stays where it is.</source>
        <translation>Sposta la cartella in “%1” solo nel catalogo. Sul disco resta dov’è.</translation>
    </message>
    <message>
        <source>To have these photos in &quot;%1&quot;, import their folder there: the edits in their XMP files come along.</source>
        <translation>Per avere queste foto in “%1”, importarvi la loro cartella: le modifiche nei loro file XMP le accompagnano.</translation>
    </message>
</context>
<context>
    <name>DSModel</name>
    <message>
        <source>Min</source>
        <translation>Min</translation>
    </message>
    <message>
        <source>Max</source>
        <translation>Max</translation>
    </message>
    <message>
        <source>Med</source>
        <translation>Med</translation>
    </message>
    <message>
        <source>Avg</source>
        <translation>Media</translation>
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
        <translation>TUTTI</translation>
    </message>
</context>
<context>
    <name>DWidgetHeader</name>
    <message>
        <source>Open or close</source>
        <translation>Apri o chiudi</translation>
    </message>
    <message>
        <source>Keep at the top of every tab</source>
        <translation>Mantieni in alto, qualunque sia la scheda scelta</translation>
    </message>
</context>
<context>
    <name>DbManager</name>
    <message>
        <source>Disk Full</source>
        <translation>Disco pieno</translation>
    </message>
    <message>
        <source>The disk with the catalog %1 (%2) is full. Free some space there to open the catalog.</source>
        <translation>Il disco che contiene il catalogo %1 (%2) è pieno. Liberare spazio sul disco per aprire il catalogo.</translation>
    </message>
    <message>
        <source>Leave It Closed</source>
        <translation>Lascia chiuso</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Catalogo in uso</translation>
    </message>
    <message>
        <source>The catalog, %1 (%2:%3) is already in use as %4 (%5:%6).</source>
        <translation>Il catalogo %1 (%2:%3) è già in uso come %4 (%5:%6).</translation>
    </message>
    <message>
        <source>Catalog Not Found</source>
        <translation>Catalogo non trovato</translation>
    </message>
    <message>
        <source>The catalog named %1 (%2:%3) is different from the original catalog created in this location. The catalog will not be used.  If you would like to use the new catalog, please reopen it.</source>
        <translation>Il catalogo %1 (%2:%3) è diverso da quello creato in origine in questa posizione. Il catalogo non verrà usato.  Per usare il nuovo catalogo, riaprirlo.</translation>
    </message>
    <message>
        <source>Catalog Missing</source>
        <translation>Catalogo mancante</translation>
    </message>
    <message>
        <source>Could not locate the catalog: %1 (%2:%3)</source>
        <translation>Impossibile trovare il catalogo: %1 (%2:%3)</translation>
    </message>
    <message>
        <source>The catalog (&quot;%1&quot; @ %2) is already in use as &quot;%3&quot; (&quot;%4&quot; @ %5).</source>
        <translation>Il catalogo (“%1” @ %2) è già in uso come “%3” (“%4” @ %5).</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Free some space there to start Glintmark.</source>
        <translation>Il disco che contiene %1 è pieno. Liberare spazio sul disco per avviare Glintmark.</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
    <message>
        <source>List of Catalogs</source>
        <translation>Elenco dei cataloghi</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>Impossibile aprire l’elenco dei cataloghi (%1). Controllare che il disco sia scrivibile e non pieno.</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be used. Start Glintmark with the option -nuke to make a new one; your catalogs stay as they are and can be opened again.</source>
        <translation>Impossibile usare l’elenco dei cataloghi (%1). Avviare Glintmark con l’opzione -nuke per crearne uno nuovo; i cataloghi restano invariati e possono essere riaperti.</translation>
    </message>
    <message>
        <source>Cache Unavailable</source>
        <translation>Cache non disponibile</translation>
    </message>
    <message>
        <source>The cache catalog in %1 cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>Impossibile aprire il catalogo della cache in %1. Controllare che il disco sia scrivibile e non pieno.</translation>
    </message>
    <message>
        <source>The old cache catalog in %1 cannot be removed.</source>
        <translation>Impossibile rimuovere il vecchio catalogo della cache in %1.</translation>
    </message>
    <message>
        <source>Created new cache database at: </source>
        <translation>Nuovo database della cache creato in: </translation>
    </message>
    <message>
        <source>Unable to create or open a main database in: </source>
        <translation>Impossibile creare o aprire un database principale in: </translation>
    </message>
    <message>
        <source>Open existing Catalog Folder</source>
        <translation>Apri cartella di catalogo esistente</translation>
    </message>
    <message>
        <source>Opened Catalog: </source>
        <translation>Catalogo aperto: </translation>
    </message>
    <message>
        <source>Cannot open catalog.</source>
        <translation>Impossibile aprire il catalogo.</translation>
    </message>
    <message>
        <source>Unable to open a catalog at:
</source>
        <translation>Impossibile aprire un catalogo in:
</translation>
    </message>
    <message>
        <source>Create and Choose new Catalog Folder</source>
        <translation>Crea e scegli nuova cartella di catalogo</translation>
    </message>
    <message>
        <source>Cannot create a new catalog.</source>
        <translation>Impossibile creare un nuovo catalogo.</translation>
    </message>
    <message>
        <source>The folder specified for the new catalog is not empty.
 New Catalog cancelled.

</source>
        <translation>La cartella indicata per il nuovo catalogo non è vuota.
 Nuovo catalogo annullato.

</translation>
    </message>
    <message>
        <source>Unable to create new catalog file.
 New Catalog cancelled.

</source>
        <translation>Impossibile creare il file del nuovo catalogo.
 Nuovo catalogo annullato.

</translation>
    </message>
    <message>
        <source>Created new catalog: </source>
        <translation>Nuovo catalogo creato: </translation>
    </message>
    <message>
        <source>in use elsewhere</source>
        <translation>in uso altrove</translation>
    </message>
    <message>
        <source>disk full</source>
        <translation>disco pieno</translation>
    </message>
    <message>
        <source>open from another folder</source>
        <translation>aperto da un’altra cartella</translation>
    </message>
    <message>
        <source>Damaged Catalog</source>
        <translation>Catalogo danneggiato</translation>
    </message>
    <message>
        <source>damaged</source>
        <translation>danneggiato</translation>
    </message>
    <message>
        <source>Damaged Cache</source>
        <translation>Cache danneggiata</translation>
    </message>
    <message>
        <source>can&apos;t be opened</source>
        <translation>impossibile da aprire</translation>
    </message>
    <message>
        <source>The catalog in %1 can&apos;t be opened.</source>
        <translation>Impossibile aprire il catalogo in %1.</translation>
    </message>
    <message>
        <source>needs an update</source>
        <translation>richiede un aggiornamento</translation>
    </message>
    <message>
        <source>can&apos;t be written to</source>
        <translation>non scrivibile</translation>
    </message>
    <message>
        <source>The file %2 of the catalog %1 is damaged or missing. If you have a backup of the catalog&apos;s folder, close Glintmark and restore all of it. Otherwise, create a new catalog and import your photos again: they are not harmed, and the changes in their XMP files come with them.</source>
        <translation>Il file %2 del catalogo %1 è danneggiato o mancante. Se esiste un backup della cartella del catalogo, chiudere Glintmark e ripristinarla per intero. Altrimenti creare un nuovo catalogo e importare di nuovo le foto: sono intatte e portano con sé le modifiche dei loro file XMP.</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks is damaged. The next start of Glintmark replaces it by a new one.</source>
        <translation>Il catalogo delle foto sfogliate sui dischi è danneggiato. Al prossimo avvio Glintmark lo sostituirà con uno nuovo.</translation>
    </message>
    <message>
        <source>another catalog in its place</source>
        <translation>un altro catalogo al suo posto</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks was damaged and has been replaced by a new one. Changes that were never saved in XMP files are missing there. The old one is kept as %1.</source>
        <translation>Il catalogo delle foto sfogliate sui dischi era danneggiato ed è stato sostituito da uno nuovo. Vi mancano le modifiche mai salvate in file XMP. Quello vecchio è conservato come %1.</translation>
    </message>
    <message>
        <source>The catalog %1 can&apos;t be opened, as its file %2 is only a link. Put the file itself in that place.</source>
        <translation>Impossibile aprire il catalogo %1, perché il suo file %2 è solo un collegamento. Mettere il file stesso al suo posto.</translation>
    </message>
    <message>
        <source>a file is only a link</source>
        <translation>un file è solo un collegamento</translation>
    </message>
    <message>
        <source>not found</source>
        <translation>non trovato</translation>
    </message>
    <message>
        <source>The catalog in %1 wasn&apos;t found. It opens automatically when its disk is back. If you have moved it, choose File &gt; Open Catalog...</source>
        <translation>Il catalogo in %1 non è stato trovato. Si apre da solo quando il suo disco torna disponibile. Se è stato spostato, scegliere File &gt; Apri catalogo...</translation>
    </message>
</context>
<context>
    <name>DefaultSettingsPreferencesWidget</name>
    <message>
        <source>Default Settings Files</source>
        <translation>File delle impostazioni predefinite</translation>
    </message>
    <message>
        <source>Default Settings Name</source>
        <translation>Nome impostazioni predefinite</translation>
    </message>
    <message>
        <source>View Current...</source>
        <translation>Vedi attuale...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Rimuovi attuale</translation>
    </message>
    <message>
        <source>Reset Current</source>
        <translation>Reimposta attuale</translation>
    </message>
    <message>
        <source>View Default Settings</source>
        <translation>Vedi impostazioni predefinite</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Impostazioni predefinite</translation>
    </message>
    <message>
        <source>These files could not be changed: %1</source>
        <translation>Impossibile modificare questi file: %1</translation>
    </message>
    <message>
        <source>New photos begin with these settings. To add some, edit a photo and choose Edit &gt; Settings &gt; Save as camera default...</source>
        <translation>Le nuove foto iniziano con queste impostazioni. Per aggiungerne, modificare una foto e scegliere Modifica &gt; Impostazioni &gt; Salva come predefinite per fotocamera...</translation>
    </message>
</context>
<context>
    <name>DeletePrompt</name>
    <message>
        <source>Do not remove master versions</source>
        <translation>Non rimuovere le versioni master</translation>
    </message>
    <message>
        <source>Delete files</source>
        <translation>Elimina file</translation>
    </message>
    <message>
        <source>Confirm Deleting Files</source>
        <translation>Conferma eliminazione file</translation>
    </message>
    <message>
        <source>Skip master versions.</source>
        <translation>Salta le versioni master.</translation>
    </message>
    <message>
        <source>Delete the image file when deleting the master version.</source>
        <translation>Elimina il file immagine quando si elimina la versione master.</translation>
    </message>
    <message>
        <source>&lt;b&gt;Do you want to delete the selected versions?&lt;/b&gt;</source>
        <translation>&lt;b&gt;Eliminare le versioni selezionate?&lt;/b&gt;</translation>
    </message>
    <message>
        <source>Removing a master version removes &lt;b&gt;ALL of the versions derived from that master version&lt;/b&gt;, even if they are in a different folder.</source>
        <translation>Rimuovendo una versione master si rimuovono &lt;b&gt;TUTTE le versioni derivate da essa&lt;/b&gt;, anche se si trovano in un’altra cartella.</translation>
    </message>
    <message>
        <source>When you delete a master version, you may choose to delete the image file. You could be deleting your only copy of the file.</source>
        <translation>Quando si elimina una versione master, si può scegliere di eliminare il file immagine. Potrebbe essere l’unica copia del file.</translation>
    </message>
</context>
<context>
    <name>DevelPrefs</name>
    <message>
        <source>Raw Processing</source>
        <translation>Elaborazione RAW</translation>
    </message>
    <message>
        <source>Black Subtraction</source>
        <translation>Sottrazione del nero</translation>
    </message>
    <message>
        <source>Subtract Black level from raw data.</source>
        <translation>Sottrae il livello del nero dai dati RAW.</translation>
    </message>
    <message>
        <source>Input Scaling</source>
        <translation>Scala di input</translation>
    </message>
    <message>
        <source>Scale Raw Data to full range post black op.</source>
        <translation>Porta i dati RAW all’intera gamma dopo la sottrazione del nero.</translation>
    </message>
    <message>
        <source>Apply Gains</source>
        <translation>Applica guadagni</translation>
    </message>
    <message>
        <source>Apply WB Gains to raw data.</source>
        <translation>Applica i guadagni del bilanciamento bianco ai dati RAW.</translation>
    </message>
    <message>
        <source>Controls</source>
        <translation>Controlli</translation>
    </message>
    <message>
        <source>Enable Profiler Mode (Requires Restart)</source>
        <translation>Attiva modalità profilatura (richiede il riavvio)</translation>
    </message>
    <message>
        <source>Use Mouse Wheel Up to Zoom In</source>
        <translation>Rotellina del mouse in su per ingrandire</translation>
    </message>
    <message>
        <source>Mouse Wheel Up Zooms in on images and Mouse Wheel Down zooms out.</source>
        <translation>La rotellina del mouse in su ingrandisce le immagini, in giù le riduce.</translation>
    </message>
    <message>
        <source>Show advanced Color Correction controls</source>
        <translation>Mostra controlli avanzati di correzione colore</translation>
    </message>
    <message>
        <source>You must restart for changes to take effect.</source>
        <translation>Riavviare per rendere effettive le modifiche.</translation>
    </message>
    <message>
        <source>Argyll CMS</source>
        <translation>Argyll CMS</translation>
    </message>
    <message>
        <source>bin Folder</source>
        <translation>Cartella bin</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Posizione della cartella “bin” di Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Scegliere la cartella “bin” di Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; Folder</source>
        <translation>Scegliere la cartella “bin” di Argyll CMS</translation>
    </message>
    <message>
        <source>ref Folder</source>
        <translation>Cartella ref</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Posizione della cartella “ref” di Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Scegliere la cartella “ref” di Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; Folder</source>
        <translation>Scegliere la cartella “ref” di Argyll CMS</translation>
    </message>
</context>
<context>
    <name>DevelStats</name>
    <message>
        <source>Series</source>
        <translation>Serie</translation>
    </message>
    <message>
        <source>Copy the Series text.</source>
        <translation>Copia il testo della serie.</translation>
    </message>
    <message>
        <source>Process Center</source>
        <translation>Elabora centro</translation>
    </message>
    <message>
        <source>Iso:</source>
        <translation>ISO:</translation>
    </message>
    <message>
        <source>Calculate</source>
        <translation>Calcola</translation>
    </message>
    <message>
        <source>Calc Series</source>
        <translation>Calcola serie</translation>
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
        <translation>Sviluppatore</translation>
    </message>
</context>
<context>
    <name>DirViewNewFolderCommand</name>
    <message>
        <source>New Folder &apos;%1&apos;</source>
        <translation>Nuova cartella “%1”</translation>
    </message>
</context>
<context>
    <name>DirViewRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Folder &apos;%1&apos;</source>
        <translation>Rimuovi cartella “%1”</translation>
    </message>
</context>
<context>
    <name>DirViewRenameFolderCommand</name>
    <message>
        <source>Rename Folder &apos;%1&apos;</source>
        <translation>Rinomina cartella “%1”</translation>
    </message>
    <message>
        <source>Unable to rename folder.</source>
        <translation>Impossibile rinominare la cartella.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>“%1” esiste già.</translation>
    </message>
</context>
<context>
    <name>DirectoryModel</name>
    <message>
        <source>Unreadable Directory</source>
        <translation>Cartella illeggibile</translation>
    </message>
</context>
<context>
    <name>DirectoryView</name>
    <message>
        <source>Directory View</source>
        <translation>Vista cartelle</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>File system</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Aggiorna</translation>
    </message>
    <message>
        <source>Import Folder...</source>
        <translation>Importa cartella...</translation>
    </message>
    <message>
        <source>New folder...</source>
        <translation>Nuova cartella...</translation>
    </message>
    <message>
        <source>Rename folder...</source>
        <translation>Rinomina cartella...</translation>
    </message>
    <message>
        <source>Remove empty folder</source>
        <translation>Rimuovi cartella vuota</translation>
    </message>
    <message>
        <source>Remove Bookmark</source>
        <translation>Rimuovi segnalibro</translation>
    </message>
    <message>
        <source>Bookmark this folder</source>
        <translation>Aggiungi segnalibro alla cartella</translation>
    </message>
    <message>
        <source>Create shortcut...</source>
        <translation>Crea scorciatoia...</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be used as a folder name.</source>
        <translation>“%1” non può essere il nome di una cartella.</translation>
    </message>
    <message>
        <source>Create new folder</source>
        <translation>Crea nuova cartella</translation>
    </message>
    <message>
        <source>Please enter a name for the new folder.</source>
        <translation>Inserire un nome per la nuova cartella.</translation>
    </message>
    <message>
        <source>Rename folder</source>
        <translation>Rinomina cartella</translation>
    </message>
    <message>
        <source>Please enter a new name for the folder.</source>
        <translation>Inserire un nuovo nome per la cartella.</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Conferma eliminazione</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this folder?</source>
        <translation>Eliminare questa cartella?</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>No copy or move action required for some versions.</source>
        <translation>Per alcune versioni non occorre copiare né spostare nulla.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Sposta versioni</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Copia versioni</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Spostamento versioni</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Copia delle versioni</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>La cartella %1 non esiste.</translation>
    </message>
    <message>
        <source>The folder isn&apos;t empty.</source>
        <translation>La cartella non è vuota.</translation>
    </message>
    <message>
        <source>Please use a copy queue output for copying folders.</source>
        <translation>Per copiare cartelle, usare l’output di una coda di copia.</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; is in %2 now.</source>
        <translation>La cartella “%1” ora è in %2.</translation>
    </message>
    <message>
        <source>Move the folder &quot;%1&quot; on the disk?</source>
        <translation>Spostare la cartella “%1” sul disco?</translation>
    </message>
    <message>
        <source>It goes to %1, with all files and folders in it.</source>
        <translation>Verrà spostata in %1, con tutti i file e le cartelle che contiene.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Sposta</translation>
    </message>
</context>
<context>
    <name>DisplayPreferencesWidget</name>
    <message>
        <source> Display </source>
        <translation> Schermo </translation>
    </message>
    <message>
        <source>Background: Preview Panel</source>
        <translation>Sfondo: pannello di anteprima</translation>
    </message>
    <message>
        <source>Color in Preview Panel display area.</source>
        <translation>Colore dell’area di visualizzazione del pannello di anteprima.</translation>
    </message>
    <message>
        <source>Shadow Warning</source>
        <translation>Avviso ombre</translation>
    </message>
    <message>
        <source>Show pixels below this value when Clipping Warning is enabled.</source>
        <translation>Mostra i pixel sotto questo valore quando l’avviso clipping è attivo.</translation>
    </message>
    <message>
        <source>Highlight Warning</source>
        <translation>Avviso alte luci</translation>
    </message>
    <message>
        <source>Show pixels above this value when Clipping Warning is enabled.</source>
        <translation>Mostra i pixel sopra questo valore quando l’avviso clipping è attivo.</translation>
    </message>
    <message>
        <source>Maximum number of images in Multi-Image View</source>
        <translation>Numero massimo di immagini nella vista multi-immagine</translation>
    </message>
    <message>
        <source>Preview Panel will display up to this number of selected Versions.  Toggle Multi-Image View  mode to apply the changes.</source>
        <translation>Il pannello di anteprima mostra al massimo questo numero di versioni selezionate.  Disattivare e riattivare la vista multi-immagine per applicare le modifiche.</translation>
    </message>
    <message>
        <source>EXIF Viewer uses Metadata Set</source>
        <translation>Set di metadati usato dal visore EXIF</translation>
    </message>
    <message>
        <source>Display formats for dates</source>
        <translation>Formati di visualizzazione delle date</translation>
    </message>
    <message>
        <source>&lt;p&gt;Sets the format for date displays.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;day of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;name of the day&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;number of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;name of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;year&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;hour&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minute&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;second&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;milliseconds&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM or PM, in capitals or small letters&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</source>
        <translation>&lt;p&gt;Imposta il formato in cui mostrare le date.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;giorno del mese&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;nome del giorno&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;numero del mese&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;nome del mese&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;anno&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;ora&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minuto&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;secondo&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;millisecondi&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM o PM, in maiuscole o minuscole&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</translation>
    </message>
    <message>
        <source>Metadata Viewer updates on mouse over</source>
        <translation>Il visore metadati si aggiorna al passaggio del mouse</translation>
    </message>
    <message>
        <source>Use round shape for Magnifier (uncheck for rectangle shape)</source>
        <translation>Usa forma rotonda per la lente (deselezionare per forma rettangolare)</translation>
    </message>
    <message>
        <source>Mark the checkbox to use a round Magnifier; unmark to use a rectangular Magnifier.</source>
        <translation>Selezionare la casella per usare una lente rotonda; deselezionarla per una lente rettangolare.</translation>
    </message>
    <message>
        <source>Highlight Alternating Rows *</source>
        <translation>Evidenzia righe alternate *</translation>
    </message>
    <message>
        <source>Alternate row color in lists (such as Folders and Presets).</source>
        <translation>Alterna il colore delle righe negli elenchi (come Cartelle e Preset).</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons*</source>
        <translation>Usa caratteri e icone più piccoli*</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons for a better view on smaller screens. Restart the application to apply the changes.</source>
        <translation>Usa caratteri e icone più piccoli per una vista migliore sugli schermi piccoli. Riavviare l’applicazione per applicare le modifiche.</translation>
    </message>
    <message>
        <source>Maintain zoom when switching images</source>
        <translation>Mantieni lo zoom cambiando immagine</translation>
    </message>
    <message>
        <source>Use animation for image zoom</source>
        <translation>Usa animazione per lo zoom</translation>
    </message>
    <message>
        <source>Show only high quality previews</source>
        <translation>Mostra solo anteprime di alta qualità</translation>
    </message>
    <message>
        <source>Show filename on thumbnails</source>
        <translation>Mostra nome file sulle miniature</translation>
    </message>
</context>
<context>
    <name>DummyPaletteEditingWidget</name>
    <message>
        <source>Form</source>
        <translation>Modulo</translation>
    </message>
    <message>
        <source>&lt;p&gt;This widget is never used in the program&apos;s interface. It is only built to read the palette that is edited here in Designer.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Questo widget non viene mai usato nell’interfaccia del programma. Serve solo a leggere la tavolozza che si modifica qui in Designer.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Button 1</source>
        <translation>Pulsante 1</translation>
    </message>
    <message>
        <source>Button 2</source>
        <translation>Pulsante 2</translation>
    </message>
    <message>
        <source>Disabled Button</source>
        <translation>Pulsante disattivato</translation>
    </message>
    <message>
        <source>This is a QLabel.</source>
        <translation>Questa è una QLabel.</translation>
    </message>
</context>
<context>
    <name>ExportActions</name>
    <message>
        <source>Send to Batch</source>
        <translation>Invia a batch</translation>
    </message>
    <message>
        <source>Send to Print Batch</source>
        <translation>Invia a batch di stampa</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Esporta</translation>
    </message>
    <message>
        <source>Send selected files to batch</source>
        <translation>Invia i file selezionati a un batch</translation>
    </message>
    <message>
        <source>Send selected files to print</source>
        <translation>Invia i file selezionati alla stampa</translation>
    </message>
    <message>
        <source>DNG Export</source>
        <translation>Esportazione DNG</translation>
    </message>
    <message>
        <source>Batch Convert...</source>
        <translation>Conversione batch...</translation>
    </message>
    <message>
        <source>%1 can&apos;t be written.</source>
        <translation>Impossibile scrivere %1.</translation>
    </message>
    <message>
        <source>%1 (include subfolders)</source>
        <translation>%1 (con sottocartelle)</translation>
    </message>
    <message>
        <source>%1 (no subfolders)</source>
        <translation>%1 (senza sottocartelle)</translation>
    </message>
</context>
<context>
    <name>ExportTabWidget</name>
    <message>
        <source>Add an output</source>
        <translation>Aggiungi un output</translation>
    </message>
</context>
<context>
    <name>Exposure</name>
    <message>
        <source>Exposure</source>
        <translation>Esposizione</translation>
    </message>
    <message>
        <source> EV</source>
        <translation> EV</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contrasto</translation>
    </message>
    <message>
        <source>Highlight Recovery</source>
        <translation>Recupero alte luci</translation>
    </message>
    <message>
        <source>Fill Light</source>
        <translation>Schiarita</translation>
    </message>
    <message>
        <source>How bright a tone can be and still be lightened</source>
        <translation>Quanto può essere chiaro un tono per essere schiarito</translation>
    </message>
    <message>
        <source>Fill Range</source>
        <translation>Gamma schiarita</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Punto di nero</translation>
    </message>
    <message>
        <source>Stretch the tones over the full range</source>
        <translation>Estende i toni sull’intera gamma</translation>
    </message>
    <message>
        <source>Auto Levels</source>
        <translation>Livelli automatici</translation>
    </message>
    <message>
        <source>Clip Shadows</source>
        <translation>Taglia ombre</translation>
    </message>
    <message>
        <source>Clip Highlights</source>
        <translation>Taglia alte luci</translation>
    </message>
</context>
<context>
    <name>ExternalAppDialog</name>
    <message>
        <source>Choose External Application</source>
        <translation>Scegli applicazione esterna</translation>
    </message>
    <message>
        <source>Application</source>
        <translation>Applicazione</translation>
    </message>
    <message>
        <source>Select...</source>
        <translation>Seleziona...</translation>
    </message>
    <message>
        <source>Selects an external viewing program </source>
        <translation>Seleziona un programma di visualizzazione esterno </translation>
    </message>
    <message>
        <source>Application arguments</source>
        <translation>Argomenti dell’applicazione</translation>
    </message>
    <message>
        <source>Command line to pass to the selected application.  %1 represents the output filename</source>
        <translation>Riga di comando da passare all’applicazione selezionata.  %1 rappresenta il nome del file di output</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Predefinito</translation>
    </message>
    <message>
        <source>Reset the command line to the default</source>
        <translation>Reimposta la riga di comando predefinita</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>Reset this dialog to default</source>
        <translation>Riporta questa finestra ai valori predefiniti</translation>
    </message>
    <message>
        <source>Please choose an external application to use.</source>
        <translation>Scegliere un’applicazione esterna da usare.</translation>
    </message>
    <message>
        <source>Applications (* *.sh);;All files (* *.*)</source>
        <translation>Applicazioni (* *.sh);;Tutti i file (* *.*)</translation>
    </message>
</context>
<context>
    <name>ExternalEditor</name>
    <message>
        <source>Edit with %1...</source>
        <translation>Modifica con %1...</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Editor esterno</translation>
    </message>
    <message>
        <source>The editor can&apos;t be started. The photos were saved next to their originals:</source>
        <translation>Impossibile avviare l’editor. Le foto si trovano accanto agli originali:</translation>
    </message>
    <message>
        <source>Unable to launch Glintmark HDR. Please verify that it is installed and try again.</source>
        <translation>Impossibile avviare Glintmark HDR. Verificare che sia installato e riprovare.</translation>
    </message>
    <message>
        <source>The editor is not configured.</source>
        <translation>L’editor non è configurato.</translation>
    </message>
    <message>
        <source>The editor can be configured in the Preferences. Would you like to configure it now?</source>
        <translation>L’editor si può configurare nelle Preferenze. Configurarlo ora?</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Preferenze...</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Edit with External Editor...</source>
        <translation>Modifica con un editor esterno...</translation>
    </message>
</context>
<context>
    <name>ExternalEditorWidget</name>
    <message>
        <source>External Editor</source>
        <translation>Editor esterno</translation>
    </message>
    <message>
        <source>Choose...</source>
        <translation>Scegli...</translation>
    </message>
    <message>
        <source>Remove Editor</source>
        <translation>Rimuovi editor</translation>
    </message>
    <message>
        <source>Editor:</source>
        <translation>Editor:</translation>
    </message>
    <message>
        <source>File Format:</source>
        <translation>Formato file:</translation>
    </message>
    <message>
        <source>TIFF (8-bit)</source>
        <translation>TIFF (8 bit)</translation>
    </message>
    <message>
        <source>TIFF (16-bit)</source>
        <translation>TIFF (16 bit)</translation>
    </message>
    <message>
        <source>Color Space:</source>
        <translation>Spazio colore:</translation>
    </message>
    <message>
        <source>dpi</source>
        <translation>dpi</translation>
    </message>
    <message>
        <source>Select External Editor</source>
        <translation>Seleziona editor esterno</translation>
    </message>
    <message>
        <source>Applications (* *.sh);; All Files (* *.*)</source>
        <translation>Applicazioni (* *.sh);; Tutti i file (* *.*)</translation>
    </message>
</context>
<context>
    <name>FileCommands</name>
    <message>
        <source>All Files (*)</source>
        <translation>Tutti i file (*)</translation>
    </message>
    <message>
        <source>Older work queues (*.work)</source>
        <translation>Code di lavoro meno recenti (*.work)</translation>
    </message>
    <message>
        <source>Select files to open</source>
        <translation>Selezionare i file da aprire</translation>
    </message>
    <message>
        <source>Select a list of keywords</source>
        <translation>Selezionare un elenco di parole chiave</translation>
    </message>
    <message>
        <source>Text Files (*.txt);;All Files (*)</source>
        <translation>File di testo (*.txt);;Tutti i file (*)</translation>
    </message>
    <message>
        <source>the catalog can&apos;t be written to</source>
        <translation>impossibile scrivere nel catalogo</translation>
    </message>
    <message>
        <source>Import Keywords</source>
        <translation>Importa parole chiave</translation>
    </message>
    <message>
        <source>The keywords of &quot;%1&quot; could not be imported: %2</source>
        <translation>Impossibile importare le parole chiave di “%1”: %2</translation>
    </message>
    <message>
        <source>The keywords have been imported. They are suggested as you type.</source>
        <translation>Le parole chiave sono state importate. Vengono suggerite durante la digitazione.</translation>
    </message>
</context>
<context>
    <name>FileDownloadBatch</name>
    <message>
        <source>Download</source>
        <translation>Scarica</translation>
    </message>
</context>
<context>
    <name>FilePrintBatch</name>
    <message>
        <source>Print</source>
        <translation>Stampa</translation>
    </message>
</context>
<context>
    <name>FileUtils</name>
    <message>
        <source>Yes</source>
        <translation>Sì</translation>
    </message>
    <message>
        <source>Yes to all</source>
        <translation>Sì a tutti</translation>
    </message>
    <message>
        <source>No</source>
        <translation>No</translation>
    </message>
    <message>
        <source>No to all</source>
        <translation>No a tutti</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Replace File</source>
        <translation>Sostituisci file</translation>
    </message>
    <message>
        <source>Do you want to replace the existing file?</source>
        <translation>Sostituire il file esistente?</translation>
    </message>
    <message>
        <source>The folder already contains a file named:
 %1</source>
        <translation>La cartella contiene già un file di nome:
 %1</translation>
    </message>
</context>
<context>
    <name>FilterControls</name>
    <message>
        <source>Filter</source>
        <translation>Filtro</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Valutazione</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etichetta</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Contrassegno</translation>
    </message>
    <message>
        <source>Filtering by </source>
        <translation>Filtro per </translation>
    </message>
    <message>
        <source> or </source>
        <translation> o </translation>
    </message>
    <message>
        <source> and </source>
        <translation> e </translation>
    </message>
    <message>
        <source>Show Filter Tool</source>
        <translation>Mostra strumento filtro</translation>
    </message>
</context>
<context>
    <name>FilterWidget</name>
    <message>
        <source>No stars</source>
        <translation>Nessuna stella</translation>
    </message>
    <message>
        <source>1 star</source>
        <translation>1 stella</translation>
    </message>
    <message>
        <source>2 stars</source>
        <translation>2 stelle</translation>
    </message>
    <message>
        <source>3 stars</source>
        <translation>3 stelle</translation>
    </message>
    <message>
        <source>4 stars</source>
        <translation>4 stelle</translation>
    </message>
    <message>
        <source>5 stars</source>
        <translation>5 stelle</translation>
    </message>
    <message>
        <source>No label</source>
        <translation>Nessuna etichetta</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rossa</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gialla</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Viola</translation>
    </message>
    <message>
        <source>No flag</source>
        <translation>Nessun contrassegno</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Scelta</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Scartata</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Valutazione</translation>
    </message>
    <message>
        <source>Equals</source>
        <translation>Uguale a</translation>
    </message>
    <message>
        <source>Less than or equals</source>
        <translation>Minore o uguale a</translation>
    </message>
    <message>
        <source>More than or equals</source>
        <translation>Maggiore o uguale a</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etichetta</translation>
    </message>
    <message>
        <source>Does not equal</source>
        <translation>Diverso da</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Contrassegno</translation>
    </message>
    <message>
        <source>Always show selected versions</source>
        <translation>Mostra sempre le versioni selezionate</translation>
    </message>
    <message>
        <source>Require all of the conditions above (uncheck for &apos;any&apos;)</source>
        <translation>Richiedi tutte le condizioni precedenti (deselezionare per “una qualsiasi”)</translation>
    </message>
</context>
<context>
    <name>FixedFormatWidget</name>
    <message>
        <source>Other</source>
        <translation>Altro</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Dimensione</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Larghezza</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Altezza</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Spaziatura</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>Scan</source>
        <translation>Scansione</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Importa</translation>
    </message>
    <message>
        <source>The import settings are damaged. No photos were changed.</source>
        <translation>Le impostazioni dell’importazione sono danneggiate. Nessuna foto è stata toccata.</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. Nothing was imported.</source>
        <translation>Il batch %1 che doveva ricevere le foto non esiste. Non è stato importato nulla.</translation>
    </message>
    <message>
        <source>The catalog folder that should receive the photos no longer exists. Nothing was imported.</source>
        <translation>Il catalogo non contiene più la cartella che doveva ricevere le foto. Non è stato importato nulla.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist. Nothing was imported.</source>
        <translation>La cartella %1 non esiste. Non è stato importato nulla.</translation>
    </message>
    <message>
        <source>and %1 more</source>
        <translation>e altri %1</translation>
    </message>
    <message>
        <source>These files were not imported:</source>
        <translation>Questi file non sono stati importati:</translation>
    </message>
    <message>
        <source>Unable to move file to Library.
</source>
        <translation>Impossibile spostare il file nella Libreria.
</translation>
    </message>
    <message>
        <source>Unable to copy file to Library.
</source>
        <translation>Impossibile copiare il file nella Libreria.
</translation>
    </message>
    <message>
        <source>Importing folder: </source>
        <translation>Importazione cartella: </translation>
    </message>
    <message>
        <source>Retry</source>
        <translation>Riprova</translation>
    </message>
    <message>
        <source>Ignore</source>
        <translation>Ignora</translation>
    </message>
    <message>
        <source>Abort</source>
        <translation>Interrompi</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The import waits until you free some space there. If you stop it now, it continues the next time Glintmark starts.</source>
        <translation>Il disco che contiene %1 è pieno. L’importazione attende che venga liberato spazio. Se viene interrotta ora, riprende al prossimo avvio di Glintmark.</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Interrompi</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>Impossibile creare la cartella %1.</translation>
    </message>
    <message>
        <source>Its folder can&apos;t be added to the catalog.</source>
        <translation>Impossibile aggiungere la sua cartella al catalogo.</translation>
    </message>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Impossibile aggiungerlo al catalogo.</translation>
    </message>
    <message>
        <source>The folder can&apos;t be read.</source>
        <translation>Impossibile leggere la cartella.</translation>
    </message>
    <message>
        <source>Files of this kind can&apos;t be opened.</source>
        <translation>Impossibile aprire file di questo tipo.</translation>
    </message>
    <message>
        <source>The file can&apos;t be opened: %1</source>
        <translation>Impossibile aprire il file: %1</translation>
    </message>
    <message>
        <source>Photos of this kind can&apos;t be read.</source>
        <translation>Impossibile leggere foto di questo tipo.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Impossibile leggere il file.</translation>
    </message>
    <message>
        <source>The image size, %1 x %2, isn&apos;t supported.</source>
        <translation>Le dimensioni dell’immagine, %1 x %2, non sono supportate.</translation>
    </message>
    <message>
        <source>There is not enough memory to read it.</source>
        <translation>Memoria insufficiente per leggerlo.</translation>
    </message>
    <message>
        <source>Changed by another program</source>
        <translation>Modificato da un altro programma</translation>
    </message>
    <message>
        <source>The catalog can&apos;t read it.</source>
        <translation>Il catalogo non può leggerlo.</translation>
    </message>
    <message>
        <source>It has changed and can no longer be read.</source>
        <translation>È stato modificato e non è più leggibile.</translation>
    </message>
    <message>
        <source>Its sidecar file can&apos;t be read.</source>
        <translation>Impossibile leggere il suo file sidecar.</translation>
    </message>
    <message>
        <source>The file is gone.</source>
        <translation>Il file non esiste più.</translation>
    </message>
    <message>
        <source>The file could not be copied.</source>
        <translation>Impossibile copiare il file.</translation>
    </message>
    <message>
        <source>The file belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>Il file appartiene a un catalogo. Spostarlo nel pannello Cataloghi.</translation>
    </message>
    <message>
        <source>Its name can&apos;t be read. Rename it first.</source>
        <translation>Il nome non è leggibile. Rinominare prima il file.</translation>
    </message>
</context>
<context>
    <name>FolderShortcuts</name>
    <message>
        <source>Folder Shortcuts</source>
        <translation>Scorciatoie cartelle</translation>
    </message>
    <message>
        <source>A folder with such a name can&apos;t have a shortcut: %1</source>
        <translation>Una cartella con questo nome non può avere una scorciatoia: %1</translation>
    </message>
    <message>
        <source>The folder shortcuts could not be saved: %1</source>
        <translation>Impossibile salvare le scorciatoie delle cartelle: %1</translation>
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
        <translation>Riduci a icona</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Ingrandisci</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Ripristina</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
</context>
<context>
    <name>GeneralPreferencesWidget</name>
    <message>
        <source>General </source>
        <translation>Generali </translation>
    </message>
    <message>
        <source>Language *</source>
        <translation>Lingua *</translation>
    </message>
    <message>
        <source>English</source>
        <translation>Inglese</translation>
    </message>
    <message>
        <source>German</source>
        <translation>Tedesco</translation>
    </message>
    <message>
        <source>French</source>
        <translation>Francese</translation>
    </message>
    <message>
        <source>Italian</source>
        <translation>Italiano</translation>
    </message>
    <message>
        <source>Dutch</source>
        <translation>Olandese</translation>
    </message>
    <message>
        <source>Japanese</source>
        <translation>Giapponese</translation>
    </message>
    <message>
        <source>User Folder Location *</source>
        <translation>Posizione cartella utente *</translation>
    </message>
    <message>
        <source>Choose a storage location for Glintmark 2 user data</source>
        <translation>Scegliere una posizione per i dati utente di Glintmark 2</translation>
    </message>
    <message>
        <source>Default Catalog Location *</source>
        <translation>Posizione predefinita cataloghi *</translation>
    </message>
    <message>
        <source>Choose a default location for Glintmark 2 Catalogs</source>
        <translation>Scegliere una posizione predefinita per i cataloghi di Glintmark 2</translation>
    </message>
    <message>
        <source>Default sample size for tools</source>
        <translation>Area campione predefinita degli strumenti</translation>
    </message>
    <message>
        <source>Radius around tool pointer</source>
        <translation>Raggio intorno al puntatore dello strumento</translation>
    </message>
    <message>
        <source>Large</source>
        <translation>Grande</translation>
    </message>
    <message>
        <source>Medium</source>
        <translation>Media</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Piccola</translation>
    </message>
    <message>
        <source>Allow automatic Glintmark .xmp creation for photos in Catalogs</source>
        <translation>Consenti la creazione automatica di file .xmp Glintmark per le foto nei cataloghi</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to create Glintmark .xmp files for photos that are in Catalogs.</source>
        <translation>Consente a Glintmark 2 di creare file .xmp Glintmark per le foto che si trovano nei cataloghi.</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to check for program updates on startup</source>
        <translation>Consenti a Glintmark 2 di cercare aggiornamenti all’avvio</translation>
    </message>
    <message>
        <source>Open collapsed panels by positioning the pointer over them *</source>
        <translation>Apri i pannelli compressi posizionandovi sopra il puntatore *</translation>
    </message>
    <message>
        <source>Allow collapsed panels to open when you hover over the side panel tabs.</source>
        <translation>Consente di aprire i pannelli compressi passando sopra le schede laterali.</translation>
    </message>
    <message>
        <source>Delay pointer action (seconds)</source>
        <translation>Ritardo azione del puntatore (secondi)</translation>
    </message>
    <message>
        <source>Time delay before areas of the application activate when the pointer is positioned over them (hover).</source>
        <translation>Ritardo prima che le aree dell’applicazione si attivino quando il puntatore vi si trova sopra.</translation>
    </message>
    <message>
        <source>Re-enable all warning dialogs</source>
        <translation>Riattiva tutti gli avvisi</translation>
    </message>
    <message>
        <source>&lt;p&gt;Warning dialogs can be deactivated.  Press this button to re-enable all warnings.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Gli avvisi possono essere disattivati.  Premere questo pulsante per riattivarli tutti.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Reset default files *</source>
        <translation>Reimposta file predefiniti *</translation>
    </message>
    <message>
        <source>&lt;p&gt;Restore the default settings, including batches, presets, and other application settings.  This does not affect batches and settings that you have created.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Ripristina le impostazioni predefinite, compresi batch, preset e altre impostazioni dell’applicazione.  I batch e le impostazioni creati dall’utente restano invariati.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Browse...</source>
        <translation>Sfoglia...</translation>
    </message>
    <message>
        <source>Language Changed</source>
        <translation>Lingua modificata</translation>
    </message>
    <message>
        <source>Please restart the application to apply the language changes.</source>
        <translation>Riavviare l’applicazione per applicare il cambio di lingua.</translation>
    </message>
    <message>
        <source>Cancel Language Change</source>
        <translation>Annulla cambio lingua</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Riavvia ora</translation>
    </message>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Per questa copia di Glintmark 2 non è configurato alcun server di aggiornamento.</translation>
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
        <translation>Caricamento della guida in corso, attendere.</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Guida</translation>
    </message>
    <message>
        <source>The help is not installed.</source>
        <translation>La guida non è installata.</translation>
    </message>
    <message>
        <source>Could not open a web browser to show %1</source>
        <translation>Impossibile avviare un browser web per mostrare %1</translation>
    </message>
</context>
<context>
    <name>HelpCommands</name>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Centro di apprendimento Glintmark 2</translation>
    </message>
    <message>
        <source>No learning center is set up for this copy of Glintmark 2.</source>
        <translation>Per questa copia di Glintmark 2 non è configurato alcun centro di apprendimento.</translation>
    </message>
</context>
<context>
    <name>Histogram</name>
    <message>
        <source>Histogram</source>
        <translation>Istogramma</translation>
    </message>
</context>
<context>
    <name>HotkeyDialog</name>
    <message>
        <source>none</source>
        <translation>nessuna</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Imposta scorciatoia</translation>
    </message>
    <message>
        <source>New shortcut:</source>
        <translation>Nuova scorciatoia:</translation>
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
        <translation>Maiusc+</translation>
    </message>
    <message>
        <source> (already in use)</source>
        <translation> (già in uso)</translation>
    </message>
</context>
<context>
    <name>IPropertyCell</name>
    <message>
        <source>no suggestions available</source>
        <translation>nessun suggerimento disponibile</translation>
    </message>
</context>
<context>
    <name>ImageItem</name>
    <message>
        <source>The file can&apos;t be read: this is only its preview.</source>
        <translation>Impossibile leggere il file: questa è solo la sua anteprima.</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Il file è danneggiato: manca una parte dell’immagine.</translation>
    </message>
    <message>
        <source>No Image Available</source>
        <translation>Nessuna immagine disponibile</translation>
    </message>
    <message>
        <source>Add Circular Region</source>
        <translation>Aggiungi area circolare</translation>
    </message>
    <message>
        <source>Add Polygonal Region</source>
        <translation>Aggiungi area poligonale</translation>
    </message>
    <message>
        <source>Add Curved Region</source>
        <translation>Aggiungi area curva</translation>
    </message>
    <message>
        <source>Add Brush Region</source>
        <translation>Aggiungi area a pennello</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Per iniziare, aggiungere un livello Regola o Correggi/Clona.</translation>
    </message>
    <message>
        <source>Region Limit</source>
        <translation>Limite aree</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of regions allowed.</source>
        <translation>È stato raggiunto il numero massimo di aree consentito.</translation>
    </message>
    <message>
        <source>Set Click White Balance</source>
        <translation>Imposta bilanciamento con clic sul bianco</translation>
    </message>
    <message>
        <source>Set Curves White Point</source>
        <translation>Imposta punto di bianco curve</translation>
    </message>
    <message>
        <source>Set Curves Black Point</source>
        <translation>Imposta punto di nero curve</translation>
    </message>
    <message>
        <source>Set Curves Gray Point</source>
        <translation>Imposta punto di grigio curve</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Aggiungi punto</translation>
    </message>
    <message>
        <source>This layer is switched off.</source>
        <translation>Questo livello è disattivato.</translation>
    </message>
    <message>
        <source>Heal and clone with circles, polygons or curves.</source>
        <translation>Correggere e clonare con cerchi, poligoni o curve.</translation>
    </message>
    <message>
        <source>Too dark to tell: click a lighter grey.</source>
        <translation>Troppo scuro per valutare: fare clic su un grigio più chiaro.</translation>
    </message>
    <message>
        <source>Colors can&apos;t be changed in this layer.</source>
        <translation>In questo livello non è possibile modificare i colori.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read, and there is no preview of it.</source>
        <translation>Impossibile leggere il file e non ne esiste un’anteprima.</translation>
    </message>
</context>
<context>
    <name>ImportDialog</name>
    <message>
        <source>Begin Import</source>
        <translation>Avvia importazione</translation>
    </message>
    <message>
        <source>Include images from subfolders</source>
        <translation>Includi immagini delle sottocartelle</translation>
    </message>
    <message>
        <source>Apply Import Settings</source>
        <translation>Applica impostazioni di importazione</translation>
    </message>
    <message>
        <source>Import Photos</source>
        <translation>Importa foto</translation>
    </message>
    <message>
        <source>Source Folder:</source>
        <translation>Cartella di origine:</translation>
    </message>
    <message>
        <source>Import into Catalog:</source>
        <translation>Importa nel catalogo:</translation>
    </message>
    <message>
        <source>Import the selected folder and all subfolders</source>
        <translation>Importa la cartella selezionata e tutte le sottocartelle</translation>
    </message>
    <message>
        <source>Type keywords that you want to apply to your images when they are imported.

Use a semicolon &quot;;&quot; to create a sublevel, like &quot;Weddings;Bride&quot;</source>
        <translation>Digitare le parole chiave da applicare alle immagini durante l’importazione.

Usare un punto e virgola “;” per creare un sottolivello, come “Matrimoni;Sposa”</translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Parole chiave:</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Preset:</translation>
    </message>
    <message>
        <source>Select a directory to import from</source>
        <translation>Selezionare una cartella da cui importare</translation>
    </message>
    <message>
        <source>(Selected files)</source>
        <translation>(File selezionati)</translation>
    </message>
    <message>
        <source>(No folder selected)</source>
        <translation>(Nessuna cartella selezionata)</translation>
    </message>
    <message>
        <source>Choose Location</source>
        <translation>Scegli posizione</translation>
    </message>
    <message>
        <source>The photos stay where they are. The catalog remembers where that is.</source>
        <translation>Le foto restano dove sono. Il catalogo ne ricorda la posizione.</translation>
    </message>
    <message>
        <source>At least one catalog must be open for you to import images into.

You can open an existing catalog by using the File-&gt;Open Catalog menu option or you can create a new catalog by using the File-&gt;New Catalog menu option.</source>
        <translation>Per importare immagini deve essere aperto almeno un catalogo.

Si può aprire un catalogo esistente con il comando File &gt; Apri catalogo o crearne uno nuovo con il comando File &gt; Nuovo catalogo.</translation>
    </message>
    <message>
        <source>These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File &gt; Download...</source>
        <translation>Queste foto si trovano su una scheda di memoria e vi restano: una volta svuotata la scheda, saranno perse. Per copiarle sul disco, usare File &gt; Scarica...</translation>
    </message>
    <message>
        <source>Select a folder containing photos that you want to import into a catalog.</source>
        <translation>Selezionare una cartella contenente le foto da importare in un catalogo.</translation>
    </message>
    <message>
        <source>Importing from </source>
        <translation>Importazione da </translation>
    </message>
    <message>
        <source>Import cancelled</source>
        <translation>Importazione annullata</translation>
    </message>
</context>
<context>
    <name>ImportManager</name>
    <message>
        <source>Import</source>
        <translation>Importa</translation>
    </message>
    <message>
        <source>An import into the catalog %1 has failed: %2 of %3 files are missing.</source>
        <translation>Un’importazione nel catalogo %1 non è riuscita: mancano %2 file su %3.</translation>
    </message>
</context>
<context>
    <name>InputProfile</name>
    <message>
        <source>Custom Input Profile</source>
        <translation>Profilo di input personalizzato</translation>
    </message>
    <message>
        <source>Select a color profile.</source>
        <translation>Selezionare un profilo colore.</translation>
    </message>
</context>
<context>
    <name>InputProfileWidget</name>
    <message>
        <source>Enable Camera Profile</source>
        <translation>Attiva profilo fotocamera</translation>
    </message>
    <message>
        <source>Disable Camera Profile</source>
        <translation>Disattiva profilo fotocamera</translation>
    </message>
    <message>
        <source>Set Camera Profile: %1</source>
        <translation>Imposta profilo fotocamera: %1</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Selezionare un profilo</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Profili colore (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Unable to open file.</source>
        <translation>Impossibile aprire il file.</translation>
    </message>
    <message>
        <source>Unable to read the selected file (%1). Please check the file permissions.</source>
        <translation>Impossibile leggere il file selezionato (%1). Controllare le autorizzazioni del file.</translation>
    </message>
    <message>
        <source>Invalid ICC Profile.</source>
        <translation>Profilo ICC non valido.</translation>
    </message>
    <message>
        <source>The selected profile is not a valid ICC profile.</source>
        <translation>Il profilo selezionato non è un profilo ICC valido.</translation>
    </message>
    <message>
        <source>Unable to copy profile.</source>
        <translation>Impossibile copiare il profilo.</translation>
    </message>
    <message>
        <source>The profile could not be copied to the User Profiles folder:

 %1
Please check the file permissions.</source>
        <translation>Impossibile copiare il profilo nella cartella dei profili utente:

 %1
Controllare le autorizzazioni del file.</translation>
    </message>
</context>
<context>
    <name>JobNamePrompt</name>
    <message>
        <source>Reset job sequence</source>
        <translation>Reimposta sequenza lavoro</translation>
    </message>
    <message>
        <source>Select a Job Name</source>
        <translation>Selezionare un nome lavoro</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Nome lavoro</translation>
    </message>
</context>
<context>
    <name>KeywordSets</name>
    <message>
        <source>Keyword Sets</source>
        <translation>Set di parole chiave</translation>
    </message>
</context>
<context>
    <name>KeywordSettingsWidget</name>
    <message>
        <source>Keywords, separated by commas</source>
        <translation>Parole chiave, separate da virgole</translation>
    </message>
    <message>
        <source>Green: only the photo that is shown has it. Red: some of the selected photos have it.</source>
        <translation>Verde: solo la foto mostrata la contiene. Rosso: la contengono alcune delle foto selezionate.</translation>
    </message>
    <message>
        <source>Add/Remove MetaData</source>
        <translation>Aggiungi/rimuovi metadati</translation>
    </message>
</context>
<context>
    <name>KeywordShortcuts</name>
    <message>
        <source>keyword shortcut</source>
        <translation>scorciatoia parola chiave</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Imposta scorciatoia</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Sostituire la scorciatoia esistente?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Questa scorciatoia è già assegnata a %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Sostituisci</translation>
    </message>
</context>
<context>
    <name>Keywords</name>
    <message>
        <source>Keywords</source>
        <translation>Parole chiave</translation>
    </message>
</context>
<context>
    <name>LabelPopup</name>
    <message>
        <source>Label: </source>
        <translation>Etichetta: </translation>
    </message>
    <message>
        <source>Set Label: </source>
        <translation>Imposta etichetta: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Nessuna</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rossa</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gialla</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Viola</translation>
    </message>
</context>
<context>
    <name>LayerChooser</name>
    <message>
        <source>Select Current Layer</source>
        <translation>Seleziona livello attuale</translation>
    </message>
    <message>
        <source>Main Layer</source>
        <translation>Livello principale</translation>
    </message>
</context>
<context>
    <name>LayerContextView</name>
    <message>
        <source>Opacity</source>
        <translation>Opacità</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Opacità livello</translation>
    </message>
</context>
<context>
    <name>LensCorrection</name>
    <message>
        <source>Lens Correction</source>
        <translation>Correzione obiettivo</translation>
    </message>
    <message>
        <source>Correct Distortion</source>
        <translation>Correggi distorsione</translation>
    </message>
    <message>
        <source>Make</source>
        <translation>Marca</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Modello</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Obiettivo</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Lunghezza focale</translation>
    </message>
    <message>
        <source> mm</source>
        <translation> mm</translation>
    </message>
    <message>
        <source>Take camera, lens and focal length from the file</source>
        <translation>Ricava fotocamera, obiettivo e lunghezza focale dal file</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Riconosci obiettivo</translation>
    </message>
    <message>
        <source>For lenses without a profile: barrel to pincushion</source>
        <translation>Per obiettivi senza profilo: da barilotto a cuscinetto</translation>
    </message>
    <message>
        <source>Distortion</source>
        <translation>Distorsione</translation>
    </message>
    <message>
        <source>Enlarge the photo until no edge is empty</source>
        <translation>Ingrandisce la foto finché nessun bordo è vuoto</translation>
    </message>
    <message>
        <source>Fill the Frame</source>
        <translation>Riempi l’inquadratura</translation>
    </message>
    <message>
        <source>Correct Color Fringes</source>
        <translation>Correggi frange di colore</translation>
    </message>
    <message>
        <source>Red / Cyan</source>
        <translation>Rosso / ciano</translation>
    </message>
    <message>
        <source>Blue / Yellow</source>
        <translation>Blu / giallo</translation>
    </message>
</context>
<context>
    <name>LocalContrast</name>
    <message>
        <source>Local Contrast</source>
        <translation>Contrasto locale</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Forza</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Raggio</translation>
    </message>
</context>
<context>
    <name>LooseFilesAsset</name>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Impossibile aggiungerlo al catalogo.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Impossibile leggere il file.</translation>
    </message>
</context>
<context>
    <name>Metadata</name>
    <message>
        <source>Metadata</source>
        <translation>Metadati</translation>
    </message>
</context>
<context>
    <name>MissingFile</name>
    <message>
        <source>The file isn&apos;t in its folder any more.</source>
        <translation>Il file non è più nella sua cartella.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk.</source>
        <translation>Il file non è disponibile. Collegare il suo disco.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk or, if its folder was renamed or moved, choose &quot;Set Movable Paths...&quot; in the menu of the folder.</source>
        <translation>Il file non è disponibile. Collegare il suo disco oppure, se la cartella è stata rinominata o spostata, scegliere “Imposta percorsi mobili...” nel menu della cartella.</translation>
    </message>
</context>
<context>
    <name>MoveContainerCommand</name>
    <message>
        <source>Move Folder</source>
        <translation>Sposta cartella</translation>
    </message>
    <message>
        <source>Are you sure you want to move the selected folder?</source>
        <translation>Spostare la cartella selezionata?</translation>
    </message>
    <message>
        <source>Moving a folder in your catalog will also move the associated files on your drive/computer.</source>
        <translation>Spostando una cartella nel catalogo si spostano anche i relativi file sull’unità o sul computer.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Sposta</translation>
    </message>
    <message>
        <source>Cancelling move catalog folder</source>
        <translation>Annullamento spostamento cartella di catalogo</translation>
    </message>
    <message>
        <source>Its photos are stored outside the catalog and stay where they are. Only their place in the catalog changes.</source>
        <translation>Le sue foto si trovano fuori dal catalogo e vi restano: solo il catalogo le mostra in un’altra posizione.</translation>
    </message>
    <message>
        <source>Unable to move the catalog folder</source>
        <translation>Impossibile spostare la cartella di catalogo</translation>
    </message>
</context>
<context>
    <name>MultiImageView</name>
    <message>
        <source>Image</source>
        <translation>Immagine</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Selezione</translation>
    </message>
    <message numerus="yes">
        <source>and %n others...</source>
        <translation>
            <numerusform>e %n altra...</numerusform>
            <numerusform>e %n altre...</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamedSetModel</name>
    <message>
        <source>New Set</source>
        <translation>Nuovo set</translation>
    </message>
</context>
<context>
    <name>NewBatchSettingsDialog</name>
    <message>
        <source>Batch Settings</source>
        <translation>Impostazioni batch</translation>
    </message>
    <message>
        <source>Beside each photo</source>
        <translation>Accanto a ogni foto</translation>
    </message>
    <message>
        <source>In one folder</source>
        <translation>In una cartella</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Chiedi ogni volta</translation>
    </message>
    <message>
        <source>Ask once</source>
        <translation>Chiedi una volta</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Destination</source>
        <translation>Destinazione</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Cartella</translation>
    </message>
    <message>
        <source>Image File</source>
        <translation>File immagine</translation>
    </message>
    <message>
        <source>Web Gallery</source>
        <translation>Galleria web</translation>
    </message>
    <message>
        <source>Copy of the Original</source>
        <translation>Copia dell’originale</translation>
    </message>
    <message>
        <source>the photo&apos;s own folder</source>
        <translation>la cartella della foto</translation>
    </message>
    <message>
        <source>proposed when asked</source>
        <translation>proposta alla richiesta</translation>
    </message>
    <message>
        <source>Remove this output</source>
        <translation>Rimuovi questo output</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Esporta</translation>
    </message>
    <message>
        <source>Download</source>
        <translation>Scarica</translation>
    </message>
    <message>
        <source>Always the same folder</source>
        <translation>Sempre la stessa cartella</translation>
    </message>
    <message>
        <source>Photos from</source>
        <translation>Foto da</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Nuovo batch “%1”</translation>
    </message>
    <message>
        <source>new queue</source>
        <translation>nuovo batch</translation>
    </message>
</context>
<context>
    <name>NewSettingsLocationDialog</name>
    <message>
        <source>The folder &quot;%1&quot; cannot be created or written to. Please choose another one.</source>
        <translation>Impossibile creare la cartella “%1” o scrivervi. Sceglierne un’altra.</translation>
    </message>
    <message>
        <source>Choose Glintmark 2 settings location</source>
        <translation>Scegliere la posizione delle impostazioni di Glintmark 2</translation>
    </message>
    <message>
        <source>Choose default catalog location</source>
        <translation>Scegliere la posizione predefinita dei cataloghi</translation>
    </message>
</context>
<context>
    <name>NewVersionCommand</name>
    <message>
        <source>New Version</source>
        <translation>Nuova versione</translation>
    </message>
</context>
<context>
    <name>NoiseRemoval</name>
    <message>
        <source>Noise Removal</source>
        <translation>Riduzione rumore</translation>
    </message>
    <message>
        <source>Remove Noise</source>
        <translation>Riduci rumore</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Forza</translation>
    </message>
    <message>
        <source>Keep Detail</source>
        <translation>Mantieni dettagli</translation>
    </message>
</context>
<context>
    <name>NxMFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Colonne</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Righe</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Spaziatura</translation>
    </message>
    <message>
        <source>Best fit</source>
        <translation>Adattamento ottimale</translation>
    </message>
</context>
<context>
    <name>OutputPage</name>
    <message>
        <source>Make this output</source>
        <translation>Crea questo output</translation>
    </message>
    <message>
        <source>the photo&apos;s name</source>
        <translation>il nome della foto</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Nome file</translation>
    </message>
    <message>
        <source>Subfolder</source>
        <translation>Sottocartella</translation>
    </message>
    <message>
        <source>Ask for the job name every time</source>
        <translation>Chiedi il nome lavoro ogni volta</translation>
    </message>
    <message>
        <source>Replace existing files</source>
        <translation>Sostituisci file esistenti</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Preset...</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Preset</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>TIFF, 8 bits</source>
        <translation>TIFF, 8 bit</translation>
    </message>
    <message>
        <source>TIFF, 16 bits</source>
        <translation>TIFF, 16 bit</translation>
    </message>
    <message>
        <source>PNG, 8 bits</source>
        <translation>PNG, 8 bit</translation>
    </message>
    <message>
        <source>PNG, 16 bits</source>
        <translation>PNG, 16 bit</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Formato</translation>
    </message>
    <message>
        <source>Quality</source>
        <translation>Qualità</translation>
    </message>
    <message>
        <source>Embed</source>
        <translation>Incorpora</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>Profilo</translation>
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
        <translation>Copyright</translation>
    </message>
    <message>
        <source>Do not Resize</source>
        <translation>Non ridimensionare</translation>
    </message>
    <message>
        <source>Resize Width/Height</source>
        <translation>Ridim. larghezza/altezza</translation>
    </message>
    <message>
        <source>Resize Long/Short</source>
        <translation>Ridim. lato lungo/corto</translation>
    </message>
    <message>
        <source>any</source>
        <translation>qualsiasi</translation>
    </message>
    <message>
        <source>Do not enlarge</source>
        <translation>Non ingrandire</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Dimensione</translation>
    </message>
    <message>
        <source>Rendering</source>
        <translation>Rendering</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normale</translation>
    </message>
    <message>
        <source>Proof (half size)</source>
        <translation>Bozza (metà dimensione)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Risoluzione</translation>
    </message>
    <message>
        <source>Sharpening...</source>
        <translation>Nitidezza...</translation>
    </message>
    <message>
        <source>Open in...</source>
        <translation>Apri in...</translation>
    </message>
    <message>
        <source>Afterwards</source>
        <translation>Al termine</translation>
    </message>
    <message>
        <source>Thumbnails</source>
        <translation>Miniature</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Anteprime</translation>
    </message>
    <message>
        <source>Style</source>
        <translation>Stile</translation>
    </message>
    <message>
        <source>Columns</source>
        <translation>Colonne</translation>
    </message>
    <message>
        <source>Row</source>
        <translation>Riga</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Griglia</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titolo</translation>
    </message>
    <message>
        <source>Heading</source>
        <translation>Intestazione</translation>
    </message>
    <message>
        <source>Show metadata</source>
        <translation>Mostra metadati</translation>
    </message>
    <message>
        <source>Metadata set</source>
        <translation>Set di metadati</translation>
    </message>
    <message>
        <source>Names under thumbnails</source>
        <translation>Nomi sotto le miniature</translation>
    </message>
    <message>
        <source>Move instead of copying</source>
        <translation>Sposta anziché copiare</translation>
    </message>
    <message>
        <source>Import into a catalog</source>
        <translation>Importa in un catalogo</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Chiedi ogni volta</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogo</translation>
    </message>
    <message>
        <source>none</source>
        <translation>nessuno</translation>
    </message>
    <message>
        <source>Camera and exposure</source>
        <translation>Fotocamera ed esposizione</translation>
    </message>
</context>
<context>
    <name>OutputSharpeningDialog</name>
    <message>
        <source>Enable</source>
        <translation>Attiva</translation>
    </message>
    <message>
        <source>Output Sharpening</source>
        <translation>Nitidezza di output</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Quantità</translation>
    </message>
    <message>
        <source>Unsharp Mask amount</source>
        <translation>Quantità maschera di contrasto</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Raggio</translation>
    </message>
    <message>
        <source>Unsharp Mask radius</source>
        <translation>Raggio maschera di contrasto</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Soglia</translation>
    </message>
    <message>
        <source>Unsharp Mask threshold</source>
        <translation>Soglia maschera di contrasto</translation>
    </message>
    <message>
        <source>Apply Output Sharpening</source>
        <translation>Applica nitidezza di output</translation>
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
        <translation>Scala e ritaglia</translation>
    </message>
    <message>
        <source>Scale reduce</source>
        <translation>Scala e riduci</translation>
    </message>
</context>
<context>
    <name>PagePreview</name>
    <message>
        <source>This size doesn&apos;t fit on the paper.</source>
        <translation>Questo formato non sta sul foglio.</translation>
    </message>
</context>
<context>
    <name>PathField</name>
    <message>
        <source>Choose a folder</source>
        <translation>Scegliere una cartella</translation>
    </message>
</context>
<context>
    <name>PerformancePreferencesWidget</name>
    <message>
        <source>For Thrill-Seekers Only</source>
        <translation>Solo per chi ama il brivido</translation>
    </message>
    <message>
        <source>WARNING: Changing the default performance settings can result in poor performance and program instability. Only the default settings are tested and supported. Use at your own risk.</source>
        <translation>AVVISO: la modifica delle impostazioni predefinite delle prestazioni può causare rallentamenti e instabilità del programma. Solo le impostazioni predefinite sono testate e supportate. L’uso di altre è a proprio rischio.</translation>
    </message>
    <message>
        <source>CPU Threads</source>
        <translation>Thread CPU</translation>
    </message>
    <message>
        <source>Threads to use for CPU-intensive processing.</source>
        <translation>Thread da usare per le elaborazioni che impegnano la CPU.</translation>
    </message>
    <message>
        <source>Recommended Setting - the native number of threads supported by your CPU. Setting this too low will result in poor performance.</source>
        <translation>Impostazione consigliata: il numero nativo di thread supportati dalla CPU. Un valore troppo basso riduce le prestazioni.</translation>
    </message>
    <message>
        <source>I/O Threads</source>
        <translation>Thread di I/O</translation>
    </message>
    <message>
        <source>Threads to use for disk-related processing.</source>
        <translation>Thread da usare per le elaborazioni su disco.</translation>
    </message>
    <message>
        <source>For classic hard drives only one I/O Thread is recommended. SSDs or high-performance RAIDs may see improved performance by increasing the number of I/O Threads (2-4).</source>
        <translation>Per i dischi rigidi classici è consigliato un solo thread di I/O. Con SSD o RAID ad alte prestazioni può essere utile aumentare il numero di thread di I/O (2-4).</translation>
    </message>
    <message>
        <source>Batch Items in Flight</source>
        <translation>Elementi batch simultanei</translation>
    </message>
    <message>
        <source>Images to process at once for batch operations.</source>
        <translation>Immagini da elaborare contemporaneamente nelle operazioni batch.</translation>
    </message>
    <message>
        <source>Increasing this will use more memory and may result in poor performance.</source>
        <translation>Un valore più alto usa più memoria e può ridurre le prestazioni.</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Reimposta tutto</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Riavviare l’applicazione per applicare le modifiche.</translation>
    </message>
    <message>
        <source>Reset to Default</source>
        <translation>Ripristina predefinite</translation>
    </message>
</context>
<context>
    <name>PhotoActions</name>
    <message>
        <source>Glintmark Warning</source>
        <translation>Avviso di Glintmark</translation>
    </message>
    <message>
        <source>The new version command cannot process selections from multiple catalogs.</source>
        <translation>Il comando Nuova versione non può elaborare selezioni da più cataloghi.</translation>
    </message>
    <message>
        <source>Stacks can&apos;t contain versions from multiple catalogs.</source>
        <translation>Le pile non possono contenere versioni di più cataloghi.</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) and %2 derived Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Versioni master selezionate: %1; versioni derivate: %2.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Versioni master selezionate: %1.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Confirm Removal of Master Versions</source>
        <translation>Conferma rimozione versioni master</translation>
    </message>
    <message>
        <source>Recycle Bin</source>
        <translation>Cestino</translation>
    </message>
    <message>
        <source>This will delete and move the selected Master Files to your computer&apos;s %1, and will remove all of the versions derived from the selected master versions.</source>
        <translation>I file master selezionati verranno eliminati e spostati nel %1 del computer. Verranno rimosse tutte le versioni derivate dalle versioni master selezionate.</translation>
    </message>
    <message>
        <source>Delete Master Files</source>
        <translation>Elimina file master</translation>
    </message>
    <message>
        <source>Move Master Files to Trash
Delete the Master File and move it to your computer&apos;s %1.  You could be deleting your only copy of the file.</source>
        <translation>Sposta i file master nel cestino
Elimina il file master e lo sposta nel %1 del computer.  Potrebbe essere l’unica copia del file.</translation>
    </message>
    <message>
        <source>This will remove all of the versions derived from the master version, even if they are in a different folder.</source>
        <translation>Verranno rimosse tutte le versioni derivate dalla versione master, anche se si trovano in un’altra cartella.</translation>
    </message>
    <message>
        <source>Remove Versions</source>
        <translation>Rimuovi versioni</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Scrivi file XMP Glintmark</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Scrivi file XMP standard</translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> non riuscito</translation>
    </message>
    <message>
        <source>Merging Metadata...</source>
        <translation>Unione dei metadati...</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Unisci metadati esterni</translation>
    </message>
    <message>
        <source>Processing %1 of %2.</source>
        <translation>Elaborazione di %1 su %2.</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Mostra posizione file master</translation>
    </message>
    <message>
        <source>The folder can&apos;t be shown: %1</source>
        <translation>Impossibile mostrare la cartella: %1</translation>
    </message>
    <message>
        <source>Importing selected files</source>
        <translation>Importazione dei file selezionati</translation>
    </message>
    <message>
        <source>Import files cancelled</source>
        <translation>Importazione dei file annullata</translation>
    </message>
    <message>
        <source>Another photo has its name now.</source>
        <translation>Ora un’altra foto ha il suo nome.</translation>
    </message>
</context>
<context>
    <name>PictureTools</name>
    <message>
        <source>Cropping</source>
        <translation>Ritaglio</translation>
    </message>
    <message>
        <source>Remove Red Eyes</source>
        <translation>Rimuovi occhi rossi</translation>
    </message>
</context>
<context>
    <name>PluginCommands</name>
    <message>
        <source>Install Plugin</source>
        <translation>Installa plug-in</translation>
    </message>
    <message>
        <source>Glintmark 2 Plugin Archive (*.gmzplug)</source>
        <translation>Archivio plug-in di Glintmark 2 (*.gmzplug)</translation>
    </message>
</context>
<context>
    <name>PluginFileData</name>
    <message>
        <source>Plugin bundle does not exist: %1</source>
        <translation>Il pacchetto del plug-in non esiste: %1</translation>
    </message>
    <message>
        <source>Unable to delete Info.gmpxml file: %1</source>
        <translation>Impossibile eliminare il file Info.gmpxml: %1</translation>
    </message>
    <message>
        <source>Unable to delete %1</source>
        <translation>Impossibile eliminare %1</translation>
    </message>
</context>
<context>
    <name>PluginManager</name>
    <message>
        <source>Plugin &quot;%1&quot; was successfully installed.

</source>
        <translation>Il plug-in “%1” è stato installato.

</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Riavvia ora</translation>
    </message>
    <message>
        <source>Restart Later</source>
        <translation>Riavvia più tardi</translation>
    </message>
    <message>
        <source>Plugin Successfully Installed</source>
        <translation>Plug-in installato</translation>
    </message>
    <message>
        <source>Restart the application to apply the plugin changes. Restart now?</source>
        <translation>Riavviare l’applicazione per applicare le modifiche ai plug-in. Riavviare ora?</translation>
    </message>
    <message>
        <source>Error opening plugin archive: %1</source>
        <translation>Errore nell’apertura dell’archivio del plug-in: %1</translation>
    </message>
    <message>
        <source>Error reading plugin manifest file from archive.</source>
        <translation>Errore nella lettura del file manifest del plug-in dall’archivio.</translation>
    </message>
    <message>
        <source>Plugin was not packaged properly as a bundle.</source>
        <translation>Il plug-in non è stato creato correttamente come pacchetto.</translation>
    </message>
    <message>
        <source>Install plugin: %1?</source>
        <translation>Installare il plug-in %1?</translation>
    </message>
    <message>
        <source>Install</source>
        <translation>Installa</translation>
    </message>
    <message>
        <source>Replace damaged plugin: %1?</source>
        <translation>Sostituire il plug-in danneggiato %1?</translation>
    </message>
    <message>
        <source>There appears to be an existing plugin that is damaged. Do you want to replace it?

</source>
        <translation>Sembra esserci un plug-in esistente danneggiato. Sostituirlo?

</translation>
    </message>
    <message>
        <source>All existing files will be deleted in %1

.</source>
        <translation>Tutti i file esistenti in %1 verranno eliminati.

</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Sostituisci</translation>
    </message>
    <message>
        <source>Replace existing plugin: %1?</source>
        <translation>Sostituire il plug-in esistente %1?</translation>
    </message>
    <message>
        <source>The same or newer version (%1) of this plugin is already installed. </source>
        <translation>La stessa versione di questo plug-in o una più recente (%1) è già installata. </translation>
    </message>
    <message>
        <source>Do you want to replace the current version with this one (%1)?

</source>
        <translation>Sostituire la versione attuale con questa (%1)?

</translation>
    </message>
    <message>
        <source>Would you like to upgrade the %1 plugin (%2) to version %3?

</source>
        <translation>Aggiornare il plug-in %1 (%2) alla versione %3?

</translation>
    </message>
    <message>
        <source>Upgrade existing plugin: %1?</source>
        <translation>Aggiornare il plug-in esistente %1?</translation>
    </message>
    <message>
        <source>Upgrade</source>
        <translation>Aggiorna</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>The selected plugin is not supported on this platform.</source>
        <translation>Il plug-in selezionato non è supportato su questa piattaforma.</translation>
    </message>
    <message>
        <source>Plugin was packaged with an unsupported SDK: %1. The plugin should be built and packaged with the current SDK.</source>
        <translation>Il plug-in è stato creato con un SDK non supportato: %1. Deve essere compilato e impacchettato con l’SDK attuale.</translation>
    </message>
    <message>
        <source>Unable to extract plugin files to %1</source>
        <translation>Impossibile estrarre i file del plug-in in %1</translation>
    </message>
    <message>
        <source>Unable to uninstall existing plugin: %1
	%2</source>
        <translation>Impossibile disinstallare il plug-in esistente: %1
	%2</translation>
    </message>
    <message>
        <source>There was an error installing the plugin:</source>
        <translation>Si è verificato un errore durante l’installazione del plug-in:</translation>
    </message>
    <message>
        <source>Please contact the plugin author</source>
        <translation>Contattare l’autore del plug-in</translation>
    </message>
</context>
<context>
    <name>PreferencePane</name>
    <message>
        <source>&lt;b&gt;*Restart the application to apply the changes.&lt;/b&gt;</source>
        <translation>&lt;b&gt;*Riavviare l’applicazione per applicare le modifiche.&lt;/b&gt;</translation>
    </message>
</context>
<context>
    <name>PreferencesDialog</name>
    <message>
        <source>General</source>
        <translation>Generali</translation>
    </message>
    <message>
        <source>Display</source>
        <translation>Schermo</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Gestione colore</translation>
    </message>
    <message>
        <source>Import &amp; Cache</source>
        <translation>Importazione e cache</translation>
    </message>
    <message>
        <source>Renaming</source>
        <translation>Ridenominazione</translation>
    </message>
    <message>
        <source>Sequences</source>
        <translation>Sequenze</translation>
    </message>
    <message>
        <source>Keyboard</source>
        <translation>Tastiera</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Prova colore</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Set di copia</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Impostazioni predefinite</translation>
    </message>
    <message>
        <source>Cropping</source>
        <translation>Ritaglio</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Editor esterno</translation>
    </message>
    <message>
        <source>Performance</source>
        <translation>Prestazioni</translation>
    </message>
    <message>
        <source>Development</source>
        <translation>Sviluppo</translation>
    </message>
    <message>
        <source>Preferences</source>
        <translation>Preferenze</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Accelerazione hardware</translation>
    </message>
</context>
<context>
    <name>PresetList</name>
    <message>
        <source>Add Preset</source>
        <translation>Aggiungi preset</translation>
    </message>
    <message>
        <source>Remove Selected Preset</source>
        <translation>Rimuovi preset selezionato</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Preset</translation>
    </message>
</context>
<context>
    <name>Presets</name>
    <message>
        <source>Presets</source>
        <translation>Preset</translation>
    </message>
</context>
<context>
    <name>PrintControllerAsset</name>
    <message>
        <source>Print batch &quot;%1&quot; complete.</source>
        <translation>Batch di stampa “%1” completato.</translation>
    </message>
    <message>
        <source>%1 was not printed</source>
        <translation>%1 non è stato stampato</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Queste foto non possono essere lette:</translation>
    </message>
</context>
<context>
    <name>PrintKind</name>
    <message>
        <source>Printing</source>
        <translation>Stampa</translation>
    </message>
    <message>
        <source>new batch</source>
        <translation>nuovo batch</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Nuovo batch “%1”</translation>
    </message>
    <message>
        <source>The print batch could not be deleted because it contains items.</source>
        <translation>Impossibile eliminare il batch di stampa: contiene elementi.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this print batch?</source>
        <translation>Eliminare questo batch di stampa?</translation>
    </message>
</context>
<context>
    <name>PrintQueue</name>
    <message>
        <source>The print batch %1 can&apos;t be used: it isn&apos;t a print batch file.</source>
        <translation>Impossibile usare il batch di stampa %1: non è un file di batch di stampa.</translation>
    </message>
    <message>
        <source>The print batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>Impossibile usare il batch di stampa %1: è stato scritto da una versione più recente del programma.</translation>
    </message>
</context>
<context>
    <name>PrintQueueDialog</name>
    <message>
        <source>Print</source>
        <translation>Stampa</translation>
    </message>
    <message>
        <source>Pause</source>
        <translation>Pausa</translation>
    </message>
    <message>
        <source>Remove</source>
        <translation>Rimuovi</translation>
    </message>
    <message>
        <source>Print Settings</source>
        <translation>Impostazioni di stampa</translation>
    </message>
    <message>
        <source>Print Settings - %1</source>
        <translation>Impostazioni di stampa - %1</translation>
    </message>
    <message>
        <source>Page %1 of %2</source>
        <translation>Pagina %1 di %2</translation>
    </message>
    <message>
        <source>Contact Sheet</source>
        <translation>Provino a contatto</translation>
    </message>
    <message>
        <source>Rows by Columns</source>
        <translation>Righe per colonne</translation>
    </message>
    <message>
        <source>Fixed Size</source>
        <translation>Dimensioni fisse</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Personalizzato</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Pagine</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Orizzontale</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Sinistro</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Superiore</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Destro</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Inferiore</translation>
    </message>
    <message>
        <source>Paper</source>
        <translation>Carta</translation>
    </message>
    <message>
        <source>Margins (mm)</source>
        <translation>Margini (mm)</translation>
    </message>
    <message>
        <source>PDF File</source>
        <translation>File PDF</translation>
    </message>
    <message>
        <source>Properties...</source>
        <translation>Proprietà...</translation>
    </message>
    <message>
        <source>Print to File</source>
        <translation>Stampa su file</translation>
    </message>
    <message>
        <source>PDF files (*.pdf)</source>
        <translation>File PDF (*.pdf)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Preset...</translation>
    </message>
    <message>
        <source>Print each page as soon as it is full</source>
        <translation>Stampa ogni pagina appena è piena</translation>
    </message>
    <message>
        <source>Printer</source>
        <translation>Stampante</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Risoluzione</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>Profilo</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Preset</translation>
    </message>
    <message>
        <source>Batched</source>
        <translation>In batch</translation>
    </message>
    <message>
        <source>Ready to print</source>
        <translation>Pronta per la stampa</translation>
    </message>
    <message>
        <source>printing</source>
        <translation>stampa in corso</translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Riprendi</translation>
    </message>
    <message>
        <source>Printed:</source>
        <translation>Stampato:</translation>
    </message>
</context>
<context>
    <name>ProfileChooser</name>
    <message>
        <source>Glintmark 2 only supports RGB color profiles.</source>
        <translation>Glintmark 2 supporta solo profili colore RGB.</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>Problems opening lens profiles</source>
        <translation>Problemi nell’apertura dei profili obiettivo</translation>
    </message>
    <message>
        <source>Glintmark 2 is already running</source>
        <translation>Glintmark 2 è già in esecuzione</translation>
    </message>
    <message>
        <source>Changes Not Saved</source>
        <translation>Modifiche non salvate</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved: their catalog is damaged, and the XMP files next to them can&apos;t be written. Please check that the disk with the photos is connected, not full and not write-protected.</source>
        <translation>Impossibile salvare le ultime modifiche alle foto: il loro catalogo è danneggiato e i file XMP accanto a esse non possono essere scritti. Controllare che il disco con le foto sia presente, non pieno e non protetto da scrittura.</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved. Please check that the disk with their catalog is connected and not full.</source>
        <translation>Impossibile salvare le ultime modifiche alle foto. Controllare che il disco del loro catalogo sia presente e non pieno.</translation>
    </message>
    <message>
        <source>Discard Changes</source>
        <translation>Scarta modifiche</translation>
    </message>
    <message>
        <source>Unsupported Hardware</source>
        <translation>Hardware non supportato</translation>
    </message>
    <message>
        <source>Glintmark 2 requires a CPU with %1 support.  This machine does not feature a compatible CPU.</source>
        <translation>Glintmark 2 richiede una CPU con supporto %1.  Questo computer non ha una CPU compatibile.</translation>
    </message>
    <message>
        <source>Ready</source>
        <translation>Pronto</translation>
    </message>
    <message>
        <source>Initializing</source>
        <translation>Inizializzazione</translation>
    </message>
    <message>
        <source>Starting Catalog Manager</source>
        <translation>Avvio gestione cataloghi</translation>
    </message>
    <message>
        <source>Creating main window</source>
        <translation>Creazione finestra principale</translation>
    </message>
    <message>
        <source>The file is write-protected.</source>
        <translation>Il file è protetto da scrittura.</translation>
    </message>
    <message>
        <source>%1 was changed by another program. It is kept as %2.</source>
        <translation>%1 è stato modificato da un altro programma. Viene conservato come %2.</translation>
    </message>
    <message>
        <source>Unable to write XMP %1: %2</source>
        <translation>Impossibile scrivere XMP %1: %2</translation>
    </message>
    <message>
        <source>RAW</source>
        <translation>RAW</translation>
    </message>
    <message>
        <source>All supported image types ( </source>
        <translation>Tutti i tipi di immagine supportati ( </translation>
    </message>
    <message>
        <source>The file can&apos;t be opened.</source>
        <translation>Impossibile aprire il file.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a JPEG, or it is damaged.</source>
        <translation>Il file non è un JPEG o è danneggiato.</translation>
    </message>
    <message>
        <source>JPEG files with %1 color channels aren&apos;t supported.</source>
        <translation>I file JPEG con %1 componenti di colore non sono supportati.</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>This kind of raw file isn&apos;t supported.</source>
        <translation>Questo tipo di file RAW non è supportato.</translation>
    </message>
    <message>
        <source>The file can&apos;t be developed: %1</source>
        <translation>Impossibile sviluppare il file: %1</translation>
    </message>
    <message>
        <source>Pictures of %1 x %2 pixels aren&apos;t supported.</source>
        <translation>Le immagini di %1 x %2 pixel non sono supportate.</translation>
    </message>
    <message>
        <source>TIFF files with compression %1 aren&apos;t supported.</source>
        <translation>I file TIFF con compressione %1 non sono supportati.</translation>
    </message>
    <message>
        <source>Only TIFF files with 8 or 16 bits per channel are supported; this one has %1.</source>
        <translation>Sono supportati solo file TIFF con 8 o 16 bit per canale; questo ne ha %1.</translation>
    </message>
    <message>
        <source>Only TIFF files with three channels (red, green and blue) are supported.</source>
        <translation>Sono supportati solo file TIFF con tre canali (rosso, verde e blu).</translation>
    </message>
    <message>
        <source>Tiled TIFF files aren&apos;t supported.</source>
        <translation>I file TIFF a riquadri non sono supportati.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a TIFF, or it is damaged.</source>
        <translation>Il file non è un TIFF o è danneggiato.</translation>
    </message>
    <message>
        <source>The file is damaged: it ends before the end of the image.</source>
        <translation>Il file è danneggiato: finisce prima della fine dell’immagine.</translation>
    </message>
    <message>
        <source>TIFF</source>
        <translation>TIFF</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Disco pieno</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Changes to the photo that is shown are kept in memory and saved as soon as there is space. Until then, nothing else can be changed there.</source>
        <translation>Il disco che contiene %1 è pieno. Le modifiche alla foto mostrata sono tenute in memoria e verranno salvate appena c’è spazio. Fino ad allora lì non si può modificare altro.</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Catalogo in uso</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) is currently being used by another copy of Glintmark 2 %4 and cannot be opened.  If you know that the other station no longer requires this catalog, you can manually remove the following lock file:
%5.</source>
        <translation>Il catalogo %1 (%2:%3) è in uso da un’altra copia di Glintmark 2 %4 e non può essere aperto.  Se l’altra postazione non ha più bisogno di questo catalogo, si può rimuovere manualmente il seguente file di blocco:
%5.</translation>
    </message>
    <message>
        <source>Catalog Unavailable</source>
        <translation>Catalogo non disponibile</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) cannot be locked and will not be opened.</source>
        <translation>Il catalogo %1 (%2:%3) non può essere bloccato e non verrà aperto.</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Anteprime</translation>
    </message>
    <message>
        <source>Creating previews</source>
        <translation>Creazione anteprime</translation>
    </message>
    <message>
        <source>Catalog Update</source>
        <translation>Aggiornamento catalogo</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) needs to be updated. The catalog will not be available until the update is performed. Update now?</source>
        <translation>Il catalogo “%1” (%2) deve essere aggiornato. Non sarà disponibile fino all’aggiornamento. Aggiornare ora?</translation>
    </message>
    <message>
        <source>Scheduled cache cleaning</source>
        <translation>Pulizia programmata della cache</translation>
    </message>
    <message>
        <source>Updated Catalog</source>
        <translation>Catalogo aggiornato</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) was last used by a newer version of Glintmark.  The updated catalog cannot be opened with this version of Glintmark.</source>
        <translation>Il catalogo “%1” (%2) è stato usato per ultimo da una versione più recente di Glintmark.  Il catalogo aggiornato non può essere aperto con questa versione di Glintmark.</translation>
    </message>
    <message>
        <source>Incompatible Catalog</source>
        <translation>Catalogo incompatibile</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) is not compatible with this version and will not be opened.</source>
        <translation>Il catalogo “%1” (%2) non è compatibile con questa versione e non verrà aperto.</translation>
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
        <source>Invalid image size</source>
        <translation>Dimensioni immagine non valide</translation>
    </message>
    <message>
        <source>Filename</source>
        <translation>Nome file</translation>
    </message>
    <message>
        <source>Full Filename</source>
        <translation>Nome file completo</translation>
    </message>
    <message>
        <source>Misc</source>
        <translation>Varie</translation>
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
        <translation>Marca</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Modello</translation>
    </message>
    <message>
        <source>File Type</source>
        <translation>Tipo di file</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Larghezza</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Altezza</translation>
    </message>
    <message>
        <source>Date Time</source>
        <translation>Data e ora</translation>
    </message>
    <message>
        <source>Original Date Time</source>
        <translation>Data e ora originali</translation>
    </message>
    <message>
        <source>Digitized Date Time</source>
        <translation>Data e ora digitalizzazione</translation>
    </message>
    <message>
        <source>Copyright</source>
        <translation>Copyright</translation>
    </message>
    <message>
        <source>Description</source>
        <translation>Descrizione</translation>
    </message>
    <message>
        <source>Software</source>
        <translation>Software</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flash</translation>
    </message>
    <message>
        <source>Resolution Unit</source>
        <translation>Unità risoluzione</translation>
    </message>
    <message>
        <source>Orientation</source>
        <translation>Orientamento</translation>
    </message>
    <message>
        <source>X-Resolution</source>
        <translation>Risoluzione X</translation>
    </message>
    <message>
        <source>Y-Resolution</source>
        <translation>Risoluzione Y</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Tempo di scatto</translation>
    </message>
    <message>
        <source>Shutter Speed Value</source>
        <translation>Valore tempo di scatto</translation>
    </message>
    <message>
        <source>Aperture</source>
        <translation>Diaframma</translation>
    </message>
    <message>
        <source>Aperture Value</source>
        <translation>Valore diaframma</translation>
    </message>
    <message>
        <source>Max Aperture</source>
        <translation>Diaframma max</translation>
    </message>
    <message>
        <source>Max Aperture Value</source>
        <translation>Valore diaframma max</translation>
    </message>
    <message>
        <source>Exposure Bias</source>
        <translation>Compensazione esposizione</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Lunghezza focale</translation>
    </message>
    <message>
        <source>Exposure Index</source>
        <translation>Indice di esposizione</translation>
    </message>
    <message>
        <source>Light Source</source>
        <translation>Sorgente luminosa</translation>
    </message>
    <message>
        <source>Brightness Value</source>
        <translation>Valore luminosità</translation>
    </message>
    <message>
        <source>Sense Method</source>
        <translation>Metodo di rilevamento</translation>
    </message>
    <message>
        <source>Scene Type</source>
        <translation>Tipo di scena</translation>
    </message>
    <message>
        <source>Scene Capture Type</source>
        <translation>Tipo di ripresa</translation>
    </message>
    <message>
        <source>Exposure Mode</source>
        <translation>Modalità esposizione</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Bilanciamento bianco</translation>
    </message>
    <message>
        <source>35 mm Focal Length</source>
        <translation>Lunghezza focale 35 mm</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contrasto</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturazione</translation>
    </message>
    <message>
        <source>Subject Distance</source>
        <translation>Distanza soggetto</translation>
    </message>
    <message>
        <source>AF Mode</source>
        <translation>Modalità AF</translation>
    </message>
    <message>
        <source>Flash Mode</source>
        <translation>Modalità flash</translation>
    </message>
    <message>
        <source>Macro</source>
        <translation>Macro</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Modalità misurazione</translation>
    </message>
    <message>
        <source>Sharpening</source>
        <translation>Nitidezza</translation>
    </message>
    <message>
        <source>Color Mode</source>
        <translation>Modalità colore</translation>
    </message>
    <message>
        <source>Flash Type</source>
        <translation>Tipo di flash</translation>
    </message>
    <message>
        <source>Max Focal Length</source>
        <translation>Lunghezza focale max</translation>
    </message>
    <message>
        <source>Min Focal Length</source>
        <translation>Lunghezza focale min</translation>
    </message>
    <message>
        <source>ISO Rating</source>
        <translation>Sensibilità ISO</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Obiettivo</translation>
    </message>
    <message>
        <source>Lens ID</source>
        <translation>ID obiettivo</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Modalità bilanciamento bianco</translation>
    </message>
    <message>
        <source>Tone</source>
        <translation>Tono</translation>
    </message>
    <message>
        <source>Focal Length Unit</source>
        <translation>Unità lunghezza focale</translation>
    </message>
    <message>
        <source>Focal X Res</source>
        <translation>Ris. piano focale X</translation>
    </message>
    <message>
        <source>Focal X Res Rational</source>
        <translation>Ris. piano focale X razionale</translation>
    </message>
    <message>
        <source>Focal Y Res</source>
        <translation>Ris. piano focale Y</translation>
    </message>
    <message>
        <source>Focal Y Res Rational</source>
        <translation>Ris. piano focale Y razionale</translation>
    </message>
    <message>
        <source>Jpeg Offset</source>
        <translation>Offset JPEG</translation>
    </message>
    <message>
        <source>Jpeg Length</source>
        <translation>Lunghezza JPEG</translation>
    </message>
    <message>
        <source>Bit Depth</source>
        <translation>Profondità di bit</translation>
    </message>
    <message>
        <source>Compression</source>
        <translation>Compressione</translation>
    </message>
    <message>
        <source>Sub Second Time</source>
        <translation>Frazioni di secondo</translation>
    </message>
    <message>
        <source>Sub Second Time Original</source>
        <translation>Frazioni di secondo originali</translation>
    </message>
    <message>
        <source>Sub Second Time Digitized</source>
        <translation>Frazioni di secondo digitalizzazione</translation>
    </message>
    <message>
        <source>EXIF Width</source>
        <translation>Larghezza EXIF</translation>
    </message>
    <message>
        <source>EXIF Height</source>
        <translation>Altezza EXIF</translation>
    </message>
    <message>
        <source>GPS Version</source>
        <translation>Versione GPS</translation>
    </message>
    <message>
        <source>GPS Latitude Ref</source>
        <translation>Rif. latitudine GPS</translation>
    </message>
    <message>
        <source>GPS Latitude</source>
        <translation>Latitudine GPS</translation>
    </message>
    <message>
        <source>GPS Longitude Ref</source>
        <translation>Rif. longitudine GPS</translation>
    </message>
    <message>
        <source>GPS Longitude</source>
        <translation>Longitudine GPS</translation>
    </message>
    <message>
        <source>GPS Altitude Ref</source>
        <translation>Rif. altitudine GPS</translation>
    </message>
    <message>
        <source>GPS Altitude</source>
        <translation>Altitudine GPS</translation>
    </message>
    <message>
        <source>GPS Time</source>
        <translation>Ora GPS</translation>
    </message>
    <message>
        <source>GPS Timestamp from EXIF</source>
        <translation>Marca temporale GPS da EXIF</translation>
    </message>
    <message>
        <source>GPS Satellites</source>
        <translation>Satelliti GPS</translation>
    </message>
    <message>
        <source>GPS Status</source>
        <translation>Stato GPS</translation>
    </message>
    <message>
        <source>GPS Measure Mode</source>
        <translation>Modalità misurazione GPS</translation>
    </message>
    <message>
        <source>GPS Date</source>
        <translation>Data GPS</translation>
    </message>
    <message>
        <source>GPS Geodetic Survey Data</source>
        <translation>Dati geodetici GPS</translation>
    </message>
    <message>
        <source>Name of the GPS Area</source>
        <translation>Nome dell’area GPS</translation>
    </message>
    <message>
        <source>Name of the method used for detecting location</source>
        <translation>Nome del metodo usato per rilevare la posizione</translation>
    </message>
    <message>
        <source>nogroup</source>
        <translation>nogroup</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Gestione colore</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Esposizione</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Rotazione</translation>
    </message>
    <message>
        <source>Noise Reduction</source>
        <translation>Attenuazione rumore</translation>
    </message>
    <message>
        <source>Noise Removal</source>
        <translation>Riduzione rumore</translation>
    </message>
    <message>
        <source>Color Balance</source>
        <translation>Bilanciamento colore</translation>
    </message>
    <message>
        <source>Layers</source>
        <translation>Livelli</translation>
    </message>
    <message>
        <source>Selective Color</source>
        <translation>Colore selettivo</translation>
    </message>
    <message>
        <source>Curves</source>
        <translation>Curve</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Ritaglio</translation>
    </message>
    <message>
        <source>Lens Correction</source>
        <translation>Correzione obiettivo</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Rifletti</translation>
    </message>
    <message>
        <source>RAW Noise</source>
        <translation>Rumore RAW</translation>
    </message>
    <message>
        <source>Local Contrast</source>
        <translation>Contrasto locale</translation>
    </message>
    <message>
        <source>Color Profiling</source>
        <translation>Profilatura colore</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Occhi rossi</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Metadati</translation>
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
        <translation>versione</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Versione</translation>
    </message>
    <message>
        <source>Color Management Mode</source>
        <translation>Modalità gestione colore</translation>
    </message>
    <message>
        <source>Color Management Mode:&lt;br&gt;None = Linear&lt;br&gt;ICC Profiled mode = ICC Working space proofed per your monitor profile(Recommended)</source>
        <translation>Modalità gestione colore:&lt;br&gt;Nessuna = lineare&lt;br&gt;Modalità con profilo ICC = spazio di lavoro ICC con prova secondo il profilo monitor (consigliata)</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Spazio di lavoro</translation>
    </message>
    <message>
        <source>Color space used internally.&lt;br&gt; Images will be tagged and saved in this color space.</source>
        <translation>Spazio colore usato internamente.&lt;br&gt; Le immagini vengono contrassegnate e salvate in questo spazio colore.</translation>
    </message>
    <message>
        <source>Enable Auto White Balance</source>
        <translation>Attiva bilanciamento bianco automatico</translation>
    </message>
    <message>
        <source>Enable alternate white balance</source>
        <translation>Attiva bilanciamento bianco alternativo</translation>
    </message>
    <message>
        <source>White Balance Preset</source>
        <translation>Preset bilanciamento bianco</translation>
    </message>
    <message>
        <source>Alternate white balance setting</source>
        <translation>Impostazione alternativa del bilanciamento bianco</translation>
    </message>
    <message>
        <source>Auto-Level</source>
        <translation>Livelli automatici</translation>
    </message>
    <message>
        <source>Autoleveling</source>
        <translation>Livelli automatici</translation>
    </message>
    <message>
        <source>Auto-Level Shadow Value</source>
        <translation>Livelli autom.: valore ombre</translation>
    </message>
    <message>
        <source>Shadow clip percentage</source>
        <translation>Percentuale di taglio delle ombre</translation>
    </message>
    <message>
        <source>Auto-Level Highlight Value</source>
        <translation>Livelli autom.: valore alte luci</translation>
    </message>
    <message>
        <source>Highlight clip percentage</source>
        <translation>Percentuale di taglio delle alte luci</translation>
    </message>
    <message>
        <source>Exposure Adjustment</source>
        <translation>Regolazione esposizione</translation>
    </message>
    <message>
        <source>Exposure Value</source>
        <translation>Valore di esposizione</translation>
    </message>
    <message>
        <source>Highlight Recovery Value</source>
        <translation>Valore recupero alte luci</translation>
    </message>
    <message>
        <source>Highlight Recovery value</source>
        <translation>Valore del recupero alte luci</translation>
    </message>
    <message>
        <source>Highlight Recovery Threshold</source>
        <translation>Soglia recupero alte luci</translation>
    </message>
    <message>
        <source>Highlight recovery threshold&lt;br&gt;Adjust HR algorithm to account for camera variance.</source>
        <translation>Soglia del recupero alte luci&lt;br&gt;Adatta l’algoritmo alle differenze tra fotocamere.</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Punto di nero</translation>
    </message>
    <message>
        <source>Fill Light Value</source>
        <translation>Valore schiarita</translation>
    </message>
    <message>
        <source>Strength of the fill light</source>
        <translation>Forza della schiarita</translation>
    </message>
    <message>
        <source>Fill Light Range</source>
        <translation>Gamma schiarita</translation>
    </message>
    <message>
        <source>Range of the effect of the fill light.</source>
        <translation>Gamma su cui agisce la schiarita.</translation>
    </message>
    <message>
        <source>Auto Rotate</source>
        <translation>Rotazione automatica</translation>
    </message>
    <message>
        <source>Image Rotation</source>
        <translation>Rotazione immagine</translation>
    </message>
    <message>
        <source>Rotate Angle</source>
        <translation>Angolo di rotazione</translation>
    </message>
    <message>
        <source>Free Rotation</source>
        <translation>Rotazione libera</translation>
    </message>
    <message>
        <source>Sensitivity</source>
        <translation>Sensibilità</translation>
    </message>
    <message>
        <source>Determines the threshold for sharpening edges</source>
        <translation>Determina la soglia per la nitidezza dei bordi</translation>
    </message>
    <message>
        <source>Sharpening Level</source>
        <translation>Livello di nitidezza</translation>
    </message>
    <message>
        <source>Amount of sharpening</source>
        <translation>Quantità di nitidezza</translation>
    </message>
    <message>
        <source>Perform image sharpening</source>
        <translation>Esegui nitidezza immagine</translation>
    </message>
    <message>
        <source>Enable Noise Reduction</source>
        <translation>Attiva attenuazione rumore</translation>
    </message>
    <message>
        <source>Auto Profile</source>
        <translation>Profilo automatico</translation>
    </message>
    <message>
        <source>Automatically create a profile for the image.&lt;br&gt;The profile is NOT saved.</source>
        <translation>Crea automaticamente un profilo per l’immagine.&lt;br&gt;Il profilo NON viene salvato.</translation>
    </message>
    <message>
        <source>Profile Name</source>
        <translation>Nome profilo</translation>
    </message>
    <message>
        <source>Name of the noise profile to use (if Auto Profile is off).</source>
        <translation>Nome del profilo di rumore da usare (se Profilo automatico è disattivato).</translation>
    </message>
    <message>
        <source>noisereduction</source>
        <translation>noisereduction</translation>
    </message>
    <message>
        <source>Turbo Mode</source>
        <translation>Modalità turbo</translation>
    </message>
    <message>
        <source>Enable Turbo Mode.&lt;br&gt;A faster processing mode that results in a slightly lower quality result.</source>
        <translation>Attiva la modalità turbo.&lt;br&gt;Elaborazione più veloce, con una qualità leggermente inferiore.</translation>
    </message>
    <message>
        <source>Coarse Processing</source>
        <translation>Elaborazione grossolana</translation>
    </message>
    <message>
        <source>Enable coarse noise processing.</source>
        <translation>Attiva l’elaborazione grossolana del rumore.</translation>
    </message>
    <message>
        <source>Luma Strength</source>
        <translation>Forza luminanza</translation>
    </message>
    <message>
        <source>Luma Smoothness</source>
        <translation>Uniformità luminanza</translation>
    </message>
    <message>
        <source>Luma Contrast</source>
        <translation>Contrasto luminanza</translation>
    </message>
    <message>
        <source>Chroma Strength</source>
        <translation>Forza crominanza</translation>
    </message>
    <message>
        <source>Chroma Smoothness</source>
        <translation>Uniformità crominanza</translation>
    </message>
    <message>
        <source>Chroma Contrast</source>
        <translation>Contrasto crominanza</translation>
    </message>
    <message>
        <source>Unsharp Mask Amount</source>
        <translation>Quantità maschera di contrasto</translation>
    </message>
    <message>
        <source>Unsharp Mask Radius</source>
        <translation>Raggio maschera di contrasto</translation>
    </message>
    <message>
        <source>Automatic tint correction</source>
        <translation>Correzione automatica della tinta</translation>
    </message>
    <message>
        <source>Enable Noise Removal</source>
        <translation>Attiva riduzione rumore</translation>
    </message>
    <message>
        <source>Preset</source>
        <translation>Preset</translation>
    </message>
    <message>
        <source>The preset of noise removal</source>
        <translation>Il preset della riduzione rumore</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Forza</translation>
    </message>
    <message>
        <source>The reduction of noise</source>
        <translation>La riduzione del rumore</translation>
    </message>
    <message>
        <source>Details</source>
        <translation>Dettagli</translation>
    </message>
    <message>
        <source>The clarity of edge</source>
        <translation>La chiarezza dei bordi</translation>
    </message>
    <message>
        <source>Red Level</source>
        <translation>Livello rosso</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rosso</translation>
    </message>
    <message>
        <source>Green Level</source>
        <translation>Livello verde</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Blue Level</source>
        <translation>Livello blu</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Tonalità</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Vividezza</translation>
    </message>
    <message>
        <source>Use HSL</source>
        <translation>Usa HSL</translation>
    </message>
    <message>
        <source>Use the HSL color space.</source>
        <translation>Usa lo spazio colore HSL.</translation>
    </message>
    <message>
        <source>Use HSV</source>
        <translation>Usa HSV</translation>
    </message>
    <message>
        <source>Use the HSV color space.</source>
        <translation>Usa lo spazio colore HSV.</translation>
    </message>
    <message>
        <source>Invert Layers</source>
        <translation>Inverti livelli</translation>
    </message>
    <message>
        <source>Invert layer, applying settings outside the currently selected regions</source>
        <translation>Inverte il livello, applicando le impostazioni fuori dalle aree selezionate</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Opacità livello</translation>
    </message>
    <message>
        <source>Transparency of the layer</source>
        <translation>Trasparenza del livello</translation>
    </message>
    <message>
        <source>Color Correction</source>
        <translation>Correzione colore</translation>
    </message>
    <message>
        <source>Selective Color Data Settings</source>
        <translation>Impostazioni dati colore selettivo</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Applica curve</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Punti curva</translation>
    </message>
    <message>
        <source>Number of curve points</source>
        <translation>Numero di punti curva</translation>
    </message>
    <message>
        <source>Curves Y Points</source>
        <translation>Punti Y curve</translation>
    </message>
    <message>
        <source>Curve Y points</source>
        <translation>Punti Y della curva</translation>
    </message>
    <message>
        <source>Curves X Points</source>
        <translation>Punti X curve</translation>
    </message>
    <message>
        <source>Curve X points</source>
        <translation>Punti X della curva</translation>
    </message>
    <message>
        <source>Curves Gamma Points</source>
        <translation>Punti gamma curve</translation>
    </message>
    <message>
        <source>Gamma points</source>
        <translation>Punti gamma</translation>
    </message>
    <message>
        <source>Curves Output Min Level</source>
        <translation>Livello min output curve</translation>
    </message>
    <message>
        <source>Output min level</source>
        <translation>Livello min di output</translation>
    </message>
    <message>
        <source>Curves Input Min Level</source>
        <translation>Livello min input curve</translation>
    </message>
    <message>
        <source>Input min level</source>
        <translation>Livello min di input</translation>
    </message>
    <message>
        <source>Curves Input Max Level</source>
        <translation>Livello max input curve</translation>
    </message>
    <message>
        <source>Input max level</source>
        <translation>Livello max di input</translation>
    </message>
    <message>
        <source>Curves Output Max Level</source>
        <translation>Livello max output curve</translation>
    </message>
    <message>
        <source>Output max level</source>
        <translation>Livello max di output</translation>
    </message>
    <message>
        <source>Color Temperature</source>
        <translation>Temperatura colore</translation>
    </message>
    <message>
        <source>Color Tint</source>
        <translation>Tinta colore</translation>
    </message>
    <message>
        <source>Enable Cropping</source>
        <translation>Attiva ritaglio</translation>
    </message>
    <message>
        <source>Enable cropping</source>
        <translation>Attiva ritaglio</translation>
    </message>
    <message>
        <source>Lock Aspect</source>
        <translation>Blocca proporzioni</translation>
    </message>
    <message>
        <source>Lock the current aspect ratio</source>
        <translation>Blocca le proporzioni attuali</translation>
    </message>
    <message>
        <source>Crop Type</source>
        <translation>Tipo di ritaglio</translation>
    </message>
    <message>
        <source>Crop to pixel size or aspect ratio</source>
        <translation>Ritaglio a dimensioni in pixel o a proporzioni</translation>
    </message>
    <message>
        <source>Crop Left</source>
        <translation>Ritaglio: sinistra</translation>
    </message>
    <message>
        <source>Location of the left side of the crop in resolution independent coordinates</source>
        <translation>Posizione del lato sinistro del ritaglio in coordinate indipendenti dalla risoluzione</translation>
    </message>
    <message>
        <source>Crop Top</source>
        <translation>Ritaglio: alto</translation>
    </message>
    <message>
        <source>Location of the top of the crop in resolution independent coordinates</source>
        <translation>Posizione del lato superiore del ritaglio in coordinate indipendenti dalla risoluzione</translation>
    </message>
    <message>
        <source>Crop Height</source>
        <translation>Altezza ritaglio</translation>
    </message>
    <message>
        <source>Height of the crop</source>
        <translation>Altezza del ritaglio</translation>
    </message>
    <message>
        <source>Crop Width</source>
        <translation>Larghezza ritaglio</translation>
    </message>
    <message>
        <source>Width of the crop</source>
        <translation>Larghezza del ritaglio</translation>
    </message>
    <message>
        <source>Pixels Per Unit</source>
        <translation>Pixel per unità</translation>
    </message>
    <message>
        <source>Crop pixels per unit</source>
        <translation>Pixel per unità del ritaglio</translation>
    </message>
    <message>
        <source>Crop Sticky X</source>
        <translation>Ritaglio: X fissa</translation>
    </message>
    <message>
        <source>Crop Sticky Y</source>
        <translation>Ritaglio: Y fissa</translation>
    </message>
    <message>
        <source>Crop Preset</source>
        <translation>Preset di ritaglio</translation>
    </message>
    <message>
        <source>Crop Menu Setting</source>
        <translation>Impostazione menu ritaglio</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Data</translation>
    </message>
    <message>
        <source>Digitized Date</source>
        <translation>Data digitalizzazione</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titolo</translation>
    </message>
    <message>
        <source>Priority</source>
        <translation>Priorità</translation>
    </message>
    <message>
        <source>Category</source>
        <translation>Categoria</translation>
    </message>
    <message>
        <source>Supp. Category</source>
        <translation>Categoria suppl.</translation>
    </message>
    <message>
        <source>Creator</source>
        <translation>Autore</translation>
    </message>
    <message>
        <source>Creator&apos;s Job Title</source>
        <translation>Qualifica autore</translation>
    </message>
    <message>
        <source>Credit</source>
        <translation>Crediti</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Didascalia</translation>
    </message>
    <message>
        <source>Caption Writer</source>
        <translation>Autore didascalia</translation>
    </message>
    <message>
        <source>City</source>
        <translation>Città</translation>
    </message>
    <message>
        <source>State</source>
        <translation>Provincia</translation>
    </message>
    <message>
        <source>Country</source>
        <translation>Paese</translation>
    </message>
    <message>
        <source>Country Code</source>
        <translation>Codice paese</translation>
    </message>
    <message>
        <source>Headline</source>
        <translation>Titolo principale</translation>
    </message>
    <message>
        <source>Instructions</source>
        <translation>Istruzioni</translation>
    </message>
    <message>
        <source>Job ID</source>
        <translation>ID lavoro</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Origine</translation>
    </message>
    <message>
        <source>Subject</source>
        <translation>Soggetto</translation>
    </message>
    <message>
        <source>Int. Genre</source>
        <translation>Genere int.</translation>
    </message>
    <message>
        <source>Creator&apos;s City</source>
        <translation>Città autore</translation>
    </message>
    <message>
        <source>Creator&apos;s Country</source>
        <translation>Paese autore</translation>
    </message>
    <message>
        <source>Creator&apos;s Address</source>
        <translation>Indirizzo autore</translation>
    </message>
    <message>
        <source>Creator&apos;s Postal Code</source>
        <translation>CAP autore</translation>
    </message>
    <message>
        <source>Creator&apos;s State</source>
        <translation>Provincia autore</translation>
    </message>
    <message>
        <source>Creator&apos;s Email</source>
        <translation>E-mail autore</translation>
    </message>
    <message>
        <source>Creator&apos;s Phone</source>
        <translation>Telefono autore</translation>
    </message>
    <message>
        <source>Creator&apos;s Website</source>
        <translation>Sito web autore</translation>
    </message>
    <message>
        <source>Usage Terms</source>
        <translation>Termini d’uso</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Località</translation>
    </message>
    <message>
        <source>Subject Code</source>
        <translation>Codice soggetto</translation>
    </message>
    <message>
        <source>Scene</source>
        <translation>Scena</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Scelta</translation>
    </message>
    <message>
        <source>Image has been tagged</source>
        <translation>L’immagine è stata contrassegnata</translation>
    </message>
    <message>
        <source>Keyword List</source>
        <translation>Elenco parole chiave</translation>
    </message>
    <message>
        <source>&lt;h3&gt;Keyword List&lt;/h3&gt;&lt;p&gt;Shows keywords from all selected versions.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#8DB98D&apos;&gt;green&lt;/font&gt; are applied to only the active version.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#BC8B8D&apos;&gt;red&lt;/font&gt; are applied to only some of the selected versions.&lt;/p&gt;</source>
        <translation>&lt;h3&gt;Elenco parole chiave&lt;/h3&gt;&lt;p&gt;Mostra le parole chiave di tutte le versioni selezionate.&lt;/p&gt;&lt;p&gt;Le parole chiave in &lt;font color=&apos;#8DB98D&apos;&gt;verde&lt;/font&gt; sono applicate solo alla versione attiva.&lt;/p&gt;&lt;p&gt;Le parole chiave in &lt;font color=&apos;#BC8B8D&apos;&gt;rosso&lt;/font&gt; sono applicate solo ad alcune delle versioni selezionate.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Valutazione</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etichetta</translation>
    </message>
    <message>
        <source>Enable Lens Correction</source>
        <translation>Attiva correzione obiettivo</translation>
    </message>
    <message>
        <source>Enable lens correction</source>
        <translation>Attiva correzione obiettivo</translation>
    </message>
    <message>
        <source>3rd order coefficient (a)</source>
        <translation>Coefficiente di 3° ordine (a)</translation>
    </message>
    <message>
        <source>Third order radial correction coefficient</source>
        <translation>Coefficiente di correzione radiale di terzo ordine</translation>
    </message>
    <message>
        <source>2nd order coefficient (b)</source>
        <translation>Coefficiente di 2° ordine (b)</translation>
    </message>
    <message>
        <source>Second order radial correction coefficient</source>
        <translation>Coefficiente di correzione radiale di secondo ordine</translation>
    </message>
    <message>
        <source>1st order coefficient (c)</source>
        <translation>Coefficiente di 1° ordine (c)</translation>
    </message>
    <message>
        <source>First order radial correction coefficient</source>
        <translation>Coefficiente di correzione radiale di primo ordine</translation>
    </message>
    <message>
        <source>Resize</source>
        <translation>Ridimensiona</translation>
    </message>
    <message>
        <source>Resize the image to prevent blank edges</source>
        <translation>Ridimensiona l’immagine per evitare bordi vuoti</translation>
    </message>
    <message>
        <source>Focal length to use for the correction</source>
        <translation>Lunghezza focale da usare per la correzione</translation>
    </message>
    <message>
        <source>Enable CA Correction</source>
        <translation>Attiva correzione AC</translation>
    </message>
    <message>
        <source>Enable chromatic aberration correction.</source>
        <translation>Attiva la correzione dell’aberrazione cromatica.</translation>
    </message>
    <message>
        <source>CA: Red/Cyan shift</source>
        <translation>AC: spostamento rosso/ciano</translation>
    </message>
    <message>
        <source>Adjust red channel to correct red or cyan fringes.</source>
        <translation>Regola il canale rosso per correggere frange rosse o ciano.</translation>
    </message>
    <message>
        <source>CA: Blue/Yellow shift</source>
        <translation>AC: spostamento blu/giallo</translation>
    </message>
    <message>
        <source>Adjust blue channel to correct blue or yellow fringes.</source>
        <translation>Regola il canale blu per correggere frange blu o gialle.</translation>
    </message>
    <message>
        <source>Enable Vignette</source>
        <translation>Attiva vignettatura</translation>
    </message>
    <message>
        <source>Enable vignette</source>
        <translation>Attiva vignettatura</translation>
    </message>
    <message>
        <source>Vignette Radius</source>
        <translation>Raggio vignettatura</translation>
    </message>
    <message>
        <source>Set the edge of the vignette area</source>
        <translation>Imposta il bordo dell’area di vignettatura</translation>
    </message>
    <message>
        <source>Vignette Amount</source>
        <translation>Quantità vignettatura</translation>
    </message>
    <message>
        <source>The darkness of the vignette</source>
        <translation>Quanto è scura la vignettatura</translation>
    </message>
    <message>
        <source>Camera Manufacturer</source>
        <translation>Produttore fotocamera</translation>
    </message>
    <message>
        <source>Camera Model</source>
        <translation>Modello fotocamera</translation>
    </message>
    <message>
        <source>Lens Name</source>
        <translation>Nome obiettivo</translation>
    </message>
    <message>
        <source>GPS Timestamp</source>
        <translation>Marca temporale GPS</translation>
    </message>
    <message>
        <source>GPS Date Stamp</source>
        <translation>Data GPS registrata</translation>
    </message>
    <message>
        <source>GPS Map Datum</source>
        <translation>Datum mappa GPS</translation>
    </message>
    <message>
        <source>GPS Area Name</source>
        <translation>Nome area GPS</translation>
    </message>
    <message>
        <source>GPS Processing</source>
        <translation>Elaborazione GPS</translation>
    </message>
    <message>
        <source>Enable Mirror</source>
        <translation>Attiva riflessione</translation>
    </message>
    <message>
        <source>Invert</source>
        <translation>Inverti</translation>
    </message>
    <message>
        <source>Enable Invert</source>
        <translation>Attiva inversione</translation>
    </message>
    <message>
        <source>RAW De-Noise Enabled</source>
        <translation>Riduzione rumore RAW attivata</translation>
    </message>
    <message>
        <source>Enable RAW De-Noise</source>
        <translation>Attiva riduzione rumore RAW</translation>
    </message>
    <message>
        <source>RAW Noise Smoothing Enabled</source>
        <translation>Uniformità rumore RAW attivata</translation>
    </message>
    <message>
        <source>Enable RAW Noise Smoothing</source>
        <translation>Attiva uniformità rumore RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise Threshold</source>
        <translation>Soglia riduzione rumore RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise activation threshold</source>
        <translation>Soglia di attivazione della riduzione rumore RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise Blending</source>
        <translation>Fusione riduzione rumore RAW</translation>
    </message>
    <message>
        <source>RAW De-Noise activation lower blend limit</source>
        <translation>Limite inferiore di fusione per l’attivazione della riduzione rumore RAW</translation>
    </message>
    <message>
        <source>Local Contrast Enabled</source>
        <translation>Contrasto locale attivato</translation>
    </message>
    <message>
        <source>Enable Local Contrast</source>
        <translation>Attiva contrasto locale</translation>
    </message>
    <message>
        <source>Local Contrast Radius</source>
        <translation>Raggio contrasto locale</translation>
    </message>
    <message>
        <source>Local Contrast Strength</source>
        <translation>Forza contrasto locale</translation>
    </message>
    <message>
        <source>Local Contrast Debug</source>
        <translation>Debug contrasto locale</translation>
    </message>
    <message>
        <source>Enable Local Contrast Debug Image</source>
        <translation>Attiva immagine di debug del contrasto locale</translation>
    </message>
    <message>
        <source>Enable Input ICC Profile</source>
        <translation>Attiva profilo ICC di input</translation>
    </message>
    <message>
        <source>Enable a custom input ICC profile</source>
        <translation>Attiva un profilo ICC di input personalizzato</translation>
    </message>
    <message>
        <source>Input ICC Profile</source>
        <translation>Profilo ICC di input</translation>
    </message>
    <message>
        <source>Use a custom input ICC profile</source>
        <translation>Usa un profilo ICC di input personalizzato</translation>
    </message>
    <message>
        <source>Enable RAW Exposure</source>
        <translation>Attiva esposizione RAW</translation>
    </message>
    <message>
        <source>RAW Exposure Compensation</source>
        <translation>Compensazione esposizione RAW</translation>
    </message>
    <message>
        <source>RAW Exposure compensation when camera profiling</source>
        <translation>Compensazione dell’esposizione RAW durante la profilatura della fotocamera</translation>
    </message>
    <message>
        <source>Redeye Size</source>
        <translation>Dimensione occhi rossi</translation>
    </message>
    <message>
        <source>Size of redeye</source>
        <translation>Dimensione degli occhi rossi</translation>
    </message>
    <message>
        <source>Redeye Removal Track</source>
        <translation>Traccia rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Remove Redeye Track</source>
        <translation>Traccia rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Redeye Removal Track Stra</source>
        <translation>Traccia raddr. rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Remove Redeye Track Stra</source>
        <translation>Traccia raddr. rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Redeye Removal Track Crop</source>
        <translation>Traccia ritaglio rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Remove Redeye Track Crop</source>
        <translation>Traccia ritaglio rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Attiva rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Flash did not fire</source>
        <translation>Flash non scattato</translation>
    </message>
    <message>
        <source>Flash fired</source>
        <translation>Flash scattato</translation>
    </message>
    <message>
        <source>Strobe return light not detected</source>
        <translation>Luce stroboscopica di ritorno non rilevata</translation>
    </message>
    <message>
        <source>Strobe return light detected</source>
        <translation>Luce stroboscopica di ritorno rilevata</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode</source>
        <translation>Flash scattato, modalità flash forzato</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light not detected</source>
        <translation>Flash scattato, modalità flash forzato, luce di ritorno non rilevata</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light detected</source>
        <translation>Flash scattato, modalità flash forzato, luce di ritorno rilevata</translation>
    </message>
    <message>
        <source>Flash did not fire, compulsory flash mode</source>
        <translation>Flash non scattato, flash disattivato</translation>
    </message>
    <message>
        <source>Flash did not fire, auto mode</source>
        <translation>Flash non scattato, modalità automatica</translation>
    </message>
    <message>
        <source>Flash fired, auto mode</source>
        <translation>Flash scattato, modalità automatica</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected</source>
        <translation>Flash scattato, modalità automatica, luce di ritorno non rilevata</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected</source>
        <translation>Flash scattato, modalità automatica, luce di ritorno rilevata</translation>
    </message>
    <message>
        <source>No flash function</source>
        <translation>Nessuna funzione flash</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode</source>
        <translation>Flash scattato, modalità riduzione occhi rossi</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light not detected</source>
        <translation>Flash scattato, modalità riduzione occhi rossi, luce di ritorno non rilevata</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light detected</source>
        <translation>Flash scattato, modalità riduzione occhi rossi, luce di ritorno rilevata</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode</source>
        <translation>Flash scattato, modalità flash forzato, modalità riduzione occhi rossi</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light not detected</source>
        <translation>Flash scattato, modalità flash forzato, modalità riduzione occhi rossi, luce di ritorno non rilevata</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light detected</source>
        <translation>Flash scattato, modalità flash forzato, modalità riduzione occhi rossi, luce di ritorno rilevata</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, red-eye reduction mode</source>
        <translation>Flash scattato, modalità automatica, modalità riduzione occhi rossi</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected, red-eye reduction mode</source>
        <translation>Flash scattato, modalità automatica, luce di ritorno non rilevata, modalità riduzione occhi rossi</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected, red-eye reduction mode</source>
        <translation>Flash scattato, modalità automatica, luce di ritorno rilevata, modalità riduzione occhi rossi</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Sconosciuto</translation>
    </message>
    <message>
        <source>Daylight</source>
        <translation>Luce diurna</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Fluorescente</translation>
    </message>
    <message>
        <source>Tungsten (incandescent light)</source>
        <translation>Tungsteno (luce a incandescenza)</translation>
    </message>
    <message>
        <source>Fine weather</source>
        <translation>Tempo sereno</translation>
    </message>
    <message>
        <source>Cloudy weather</source>
        <translation>Tempo nuvoloso</translation>
    </message>
    <message>
        <source>Shade</source>
        <translation>Ombra</translation>
    </message>
    <message>
        <source>Daylight fluorescent (D 5700 - 7100K)</source>
        <translation>Fluorescente luce diurna (D 5700 - 7100K)</translation>
    </message>
    <message>
        <source>Day white fluorescent (N 4600 - 5400K)</source>
        <translation>Fluorescente bianca diurna (N 4600 - 5400K)</translation>
    </message>
    <message>
        <source>Cool white fluorescent (W 3900 - 4500K)</source>
        <translation>Fluorescente bianca fredda (W 3900 - 4500K)</translation>
    </message>
    <message>
        <source>White fluorescent (WW 3200 - 3700K)</source>
        <translation>Fluorescente bianca (WW 3200 - 3700K)</translation>
    </message>
    <message>
        <source>Standard light A</source>
        <translation>Luce standard A</translation>
    </message>
    <message>
        <source>Standard light B</source>
        <translation>Luce standard B</translation>
    </message>
    <message>
        <source>Standard light C</source>
        <translation>Luce standard C</translation>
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
        <translation>Tungsteno da studio ISO</translation>
    </message>
    <message>
        <source>Average</source>
        <translation>Media</translation>
    </message>
    <message>
        <source>Center-Weighted Average</source>
        <translation>Media ponderata al centro</translation>
    </message>
    <message>
        <source>Spot</source>
        <translation>Spot</translation>
    </message>
    <message>
        <source>Multi-Spot</source>
        <translation>Multi-spot</translation>
    </message>
    <message>
        <source>Multi-Segment</source>
        <translation>Multizona</translation>
    </message>
    <message>
        <source>Partial</source>
        <translation>Parziale</translation>
    </message>
    <message>
        <source>Manual</source>
        <translation>Manuale</translation>
    </message>
    <message>
        <source>Program AE</source>
        <translation>AE programmata</translation>
    </message>
    <message>
        <source>Aperture Priority</source>
        <translation>Priorità diaframma</translation>
    </message>
    <message>
        <source>Shutter Speed Priority</source>
        <translation>Priorità tempi</translation>
    </message>
    <message>
        <source>Creative (Slow Speed)</source>
        <translation>Creativo (tempi lenti)</translation>
    </message>
    <message>
        <source>Action (High Speed)</source>
        <translation>Azione (tempi rapidi)</translation>
    </message>
    <message>
        <source>Portrait</source>
        <translation>Ritratto</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Orizzontale</translation>
    </message>
    <message>
        <source>Auto Exposure</source>
        <translation>Esposizione automatica</translation>
    </message>
    <message>
        <source>Manual Exposure</source>
        <translation>Esposizione manuale</translation>
    </message>
    <message>
        <source>Auto Bracket</source>
        <translation>Bracketing automatico</translation>
    </message>
    <message>
        <source>Portrait - CCW</source>
        <translation>Verticale - antiorario</translation>
    </message>
    <message>
        <source>Portrait - CW</source>
        <translation>Verticale - orario</translation>
    </message>
    <message>
        <source>No units</source>
        <translation>Nessuna unità</translation>
    </message>
    <message>
        <source>Inches</source>
        <translation>Pollici</translation>
    </message>
    <message>
        <source>Centimeters</source>
        <translation>Centimetri</translation>
    </message>
    <message>
        <source>Directly Photographed</source>
        <translation>Fotografata direttamente</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Giallo</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Viola</translation>
    </message>
    <message>
        <source>Untagged</source>
        <translation>Senza contrassegno</translation>
    </message>
    <message>
        <source>Tagged as Pick</source>
        <translation>Contrassegnata come scelta</translation>
    </message>
    <message>
        <source>Tagged as Reject</source>
        <translation>Contrassegnata come scartata</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Incandescenza</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Sole</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Nuvoloso</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Ombra</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Clic sul bianco</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Kelvin personalizzato</translation>
    </message>
    <message>
        <source>Product</source>
        <translation>Prodotto</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Matrimonio</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Evento</translation>
    </message>
    <message>
        <source>Product Reduced</source>
        <translation>Prodotto, ridotto</translation>
    </message>
    <message>
        <source>Product Grayscale</source>
        <translation>Prodotto, scala di grigi</translation>
    </message>
    <message>
        <source>Portrait Reduced</source>
        <translation>Ritratto, ridotto</translation>
    </message>
    <message>
        <source>Portrait Grayscale</source>
        <translation>Ritratto, scala di grigi</translation>
    </message>
    <message>
        <source>High Contrast</source>
        <translation>Contrasto elevato</translation>
    </message>
    <message>
        <source>Rotated Left 90°</source>
        <translation>Ruotata a sinistra di 90°</translation>
    </message>
    <message>
        <source>Rotated 180°</source>
        <translation>Ruotata di 180°</translation>
    </message>
    <message>
        <source>Rotated Right 90°</source>
        <translation>Ruotata a destra di 90°</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Standard</source>
        <translation>Standard</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normale</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>Nessuna - Lineare</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Tinta max</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Tinta min</translation>
    </message>
    <message>
        <source>f/%1</source>
        <translation>f/%1</translation>
    </message>
    <message>
        <source>%1 sec</source>
        <translation>%1 s</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Not Set</source>
        <translation>Non impostato</translation>
    </message>
    <message>
        <source>%1 bits per sample</source>
        <translation>%1 bit per campione</translation>
    </message>
    <message>
        <source>RGB: %1 R: %2 G: %3 B: %4</source>
        <translation>RGB: %1 R: %2 G: %3 B: %4</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Nessuno</translation>
    </message>
    <message>
        <source>Other light source </source>
        <translation>Altra sorgente luminosa </translation>
    </message>
    <message>
        <source>Other</source>
        <translation>Altro</translation>
    </message>
    <message>
        <source>Unknown units</source>
        <translation>Unità sconosciute</translation>
    </message>
    <message>
        <source>Curve Y Points</source>
        <translation>Punti Y curva</translation>
    </message>
    <message>
        <source>Curve X Points</source>
        <translation>Punti X curva</translation>
    </message>
    <message>
        <source>Selective Color Data</source>
        <translation>Dati colore selettivo</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Come scattata</translation>
    </message>
    <message>
        <source>Tint Off</source>
        <translation>Tinta off</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>Con profilo ICC</translation>
    </message>
    <message>
        <source>Higher Contrast</source>
        <translation>Contrasto maggiore</translation>
    </message>
    <message>
        <source>Photo Info</source>
        <translation>Info foto</translation>
    </message>
    <message>
        <source>Color Label</source>
        <translation>Etichetta colore</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Parole chiave</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Contrassegno</translation>
    </message>
    <message>
        <source>Camera Make</source>
        <translation>Marca fotocamera</translation>
    </message>
    <message>
        <source>Rights</source>
        <translation>Diritti</translation>
    </message>
    <message>
        <source>Date/Time</source>
        <translation>Data/ora</translation>
    </message>
    <message>
        <source>Image</source>
        <translation>Immagine</translation>
    </message>
    <message>
        <source>Status</source>
        <translation>Stato</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Jan</source>
        <translation>gen</translation>
    </message>
    <message>
        <source>Feb</source>
        <translation>feb</translation>
    </message>
    <message>
        <source>Mar</source>
        <translation>mar</translation>
    </message>
    <message>
        <source>Apr</source>
        <translation>apr</translation>
    </message>
    <message>
        <source>May</source>
        <translation>maggio</translation>
    </message>
    <message>
        <source>June</source>
        <translation>giugno</translation>
    </message>
    <message>
        <source>July</source>
        <translation>luglio</translation>
    </message>
    <message>
        <source>Aug</source>
        <translation>ago</translation>
    </message>
    <message>
        <source>Sept</source>
        <translation>set</translation>
    </message>
    <message>
        <source>Oct</source>
        <translation>ott</translation>
    </message>
    <message>
        <source>Nov</source>
        <translation>nov</translation>
    </message>
    <message>
        <source>Dec</source>
        <translation>dic</translation>
    </message>
    <message>
        <source>January</source>
        <translation>gennaio</translation>
    </message>
    <message>
        <source>February</source>
        <translation>febbraio</translation>
    </message>
    <message>
        <source>March</source>
        <translation>marzo</translation>
    </message>
    <message>
        <source>April</source>
        <translation>aprile</translation>
    </message>
    <message>
        <source>August</source>
        <translation>agosto</translation>
    </message>
    <message>
        <source>September</source>
        <translation>settembre</translation>
    </message>
    <message>
        <source>October</source>
        <translation>ottobre</translation>
    </message>
    <message>
        <source>November</source>
        <translation>novembre</translation>
    </message>
    <message>
        <source>December</source>
        <translation>dicembre</translation>
    </message>
    <message>
        <source>Monday</source>
        <translation>lunedì</translation>
    </message>
    <message>
        <source>Tuesday</source>
        <translation>martedì</translation>
    </message>
    <message>
        <source>Wednesday</source>
        <translation>mercoledì</translation>
    </message>
    <message>
        <source>Thursday</source>
        <translation>giovedì</translation>
    </message>
    <message>
        <source>Friday</source>
        <translation>venerdì</translation>
    </message>
    <message>
        <source>Saturday</source>
        <translation>sabato</translation>
    </message>
    <message>
        <source>Sunday</source>
        <translation>domenica</translation>
    </message>
    <message>
        <source> midnight</source>
        <translation> mezzanotte</translation>
    </message>
    <message>
        <source> noon</source>
        <translation> mezzogiorno</translation>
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
        <translation>Trasformazione non riuscita per il profilo di lavoro %1</translation>
    </message>
    <message>
        <source>The colors can&apos;t be converted to %1</source>
        <translation>Impossibile convertire i colori in %1</translation>
    </message>
    <message>
        <source>Demosaic failed</source>
        <translation>Demosaicizzazione non riuscita</translation>
    </message>
    <message>
        <source>Current settings layer is NULL</source>
        <translation>Il livello di impostazioni attuale è NULL</translation>
    </message>
    <message>
        <source>Current option list is NULL</source>
        <translation>L’elenco di opzioni attuale è NULL</translation>
    </message>
    <message>
        <source>Name:	%1
</source>
        <translation>Nome:	%1
</translation>
    </message>
    <message>
        <source>Author:	%1
</source>
        <translation>Autore:	%1
</translation>
    </message>
    <message>
        <source>Website:	%1
</source>
        <translation>Sito web:	%1
</translation>
    </message>
    <message>
        <source>Version:	%1
</source>
        <translation>Versione:	%1
</translation>
    </message>
    <message>
        <source>A printing error has occurred. Printing cancelled.</source>
        <translation>Si è verificato un errore di stampa. Stampa annullata.</translation>
    </message>
    <message>
        <source>
Perhaps you do not have write access to %1?</source>
        <translation>
Forse manca l’accesso in scrittura a %1?</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read.</source>
        <translation>Impossibile leggere %1.</translation>
    </message>
    <message>
        <source>The color profile %1 can&apos;t be read.</source>
        <translation>Impossibile leggere il profilo colore %1.</translation>
    </message>
    <message>
        <source>Settings not saved</source>
        <translation>Impostazioni non salvate</translation>
    </message>
    <message>
        <source>The latest changes to a photo could not be saved in its catalog. Glintmark keeps them and will try again.</source>
        <translation>Impossibile salvare nel catalogo le ultime modifiche a una foto. Glintmark le conserva e continua a provare.</translation>
    </message>
    <message>
        <source>Out of memory</source>
        <translation>Memoria esaurita</translation>
    </message>
    <message>
        <source>Glintmark is unable to allocate additional memory, and will now close.</source>
        <translation>Glintmark non può allocare altra memoria e verrà chiuso.</translation>
    </message>
    <message>
        <source>Disk error</source>
        <translation>Errore del disco</translation>
    </message>
    <message>
        <source>Glintmark encountered an error writing to the disk and will now close</source>
        <translation>Glintmark ha riscontrato un errore di scrittura su disco e verrà chiuso</translation>
    </message>
    <message>
        <source>Adjust crop</source>
        <translation>Regola ritaglio</translation>
    </message>
    <message>
        <source>Fit crop couldn&apos;t calculate the size.</source>
        <translation>Adatta ritaglio non ha potuto calcolare le dimensioni.</translation>
    </message>
    <message>
        <source>Fit Crop</source>
        <translation>Adatta ritaglio</translation>
    </message>
    <message>
        <source>Select crop size</source>
        <translation>Seleziona dimensioni ritaglio</translation>
    </message>
    <message>
        <source>Select size couldn&apos;t calculate the dpi. Do you have an image selected?</source>
        <translation>Impossibile calcolare i dpi per le dimensioni selezionate. È selezionata un’immagine?</translation>
    </message>
    <message>
        <source>Adjust Layer</source>
        <translation>Livello di regolazione</translation>
    </message>
    <message>
        <source>Heal/Clone Layer</source>
        <translation>Livello Correggi/Clona</translation>
    </message>
    <message>
        <source>The batch was not started</source>
        <translation>Il batch non è stato avviato</translation>
    </message>
    <message>
        <source>The photos in %1 can&apos;t be read.</source>
        <translation>Impossibile leggere le foto in %1.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>La cartella %1 non esiste.</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Preset</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Selezionare un profilo</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Profili colore (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Pictures can&apos;t be converted to the colors of %1.</source>
        <translation>Impossibile convertire le immagini nei colori di %1.</translation>
    </message>
    <message>
        <source>Other...</source>
        <translation>Altro...</translation>
    </message>
    <message>
        <source>%1 selected of %2 image(s)</source>
        <translation>Immagini selezionate: %1 di %2</translation>
    </message>
    <message>
        <source> (%1 hidden)</source>
        <translation> (nascoste: %1)</translation>
    </message>
    <message>
        <source>Cancelled</source>
        <translation>Annullato</translation>
    </message>
    <message>
        <source>Complete</source>
        <translation>Completato</translation>
    </message>
    <message>
        <source>Starting</source>
        <translation>Avvio</translation>
    </message>
    <message>
        <source>%v of %m</source>
        <translation>%v di %m</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Reimposta tutto</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Reimposta tutte le regolazioni</translation>
    </message>
    <message>
        <source>A problem occurred the last time Glintmark 2 was running. For example, a corrupt or unreadable file might have caused the application to shut down.</source>
        <translation>Si è verificato un problema durante l’ultima esecuzione di Glintmark 2. Per esempio, un file danneggiato o illeggibile potrebbe aver causato la chiusura dell’applicazione.</translation>
    </message>
    <message>
        <source>Do you want Glintmark 2 to return to the last set of files you were working with (Resume) or do you want to clear the last action (Cancel)? </source>
        <translation>Tornare all’ultimo gruppo di file su cui si lavorava in Glintmark 2 (Riprendi) o cancellare l’ultima azione (Annulla)? </translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Riprendi</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Catalog:</source>
        <translation>Catalogo:</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Crea</translation>
    </message>
    <message>
        <source>OpenCL Failure</source>
        <translation>Errore OpenCL</translation>
    </message>
    <message>
        <source>A problem has occurred with your OpenCL device.  OpenCL has been disabled.  The program will now restart.</source>
        <translation>Si è verificato un problema con il dispositivo OpenCL.  OpenCL è stato disattivato.  Il programma verrà riavviato.</translation>
    </message>
    <message>
        <source>OpenCL Initialization Failed</source>
        <translation>Inizializzazione di OpenCL non riuscita</translation>
    </message>
    <message>
        <source>Auto Correction</source>
        <translation>Correzione automatica</translation>
    </message>
    <message>
        <source>Enable Auto Correction</source>
        <translation>Attiva correzione automatica</translation>
    </message>
    <message>
        <source>Auto Correction Tint Control</source>
        <translation>Controllo tinta della correzione automatica</translation>
    </message>
    <message>
        <source>The photo is no longer in its catalog.</source>
        <translation>La foto non è più nel suo catalogo.</translation>
    </message>
    <message>
        <source>No files can be created in %1.</source>
        <translation>Impossibile creare file in %1.</translation>
    </message>
    <message>
        <source>No folder is selected.</source>
        <translation>Nessuna cartella scelta.</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>Impossibile creare la cartella %1.</translation>
    </message>
    <message>
        <source>It could not be copied to %1.</source>
        <translation>Impossibile copiarla in %1.</translation>
    </message>
    <message>
        <source>It can&apos;t be read.</source>
        <translation>Impossibile leggerla.</translation>
    </message>
    <message>
        <source>Only one instance of Glintmark can run at a time.</source>
        <translation>È possibile eseguire una sola istanza di Glintmark alla volta.</translation>
    </message>
    <message>
        <source>Landscape</source>
        <comment>exposure program</comment>
        <translation>Paesaggio</translation>
    </message>
    <message>
        <source>not a raw file that can be read</source>
        <translation>non è un file RAW leggibile</translation>
    </message>
    <message>
        <source>the encoding doesn&apos;t match the colors</source>
        <translation>la codifica non corrisponde ai colori</translation>
    </message>
    <message>
        <source>the file ends before the first row of its picture</source>
        <translation>il file termina prima della prima riga dell’immagine</translation>
    </message>
    <message>
        <source>the file contains no image data</source>
        <translation>il file non contiene dati dell’immagine</translation>
    </message>
    <message>
        <source>the picture is larger than the file can hold</source>
        <translation>l’immagine è più grande di quanto il file possa contenere</translation>
    </message>
    <message>
        <source>the picture has no pixels</source>
        <translation>l’immagine non ha pixel</translation>
    </message>
    <message>
        <source>black isn&apos;t below white</source>
        <translation>il nero non è inferiore al bianco</translation>
    </message>
    <message>
        <source>Fujifilm&apos;s compression</source>
        <translation>la compressione di Fujifilm</translation>
    </message>
    <message>
        <source>Kodak&apos;s lossy JPEG</source>
        <translation>il JPEG con perdita di Kodak</translation>
    </message>
    <message>
        <source>Nikon&apos;s high efficiency compression</source>
        <translation>la compressione ad alta efficienza di Nikon</translation>
    </message>
    <message>
        <source>Panasonic&apos;s later compression</source>
        <translation>la compressione più recente di Panasonic</translation>
    </message>
    <message>
        <source>Redcode</source>
        <translation>Redcode</translation>
    </message>
    <message>
        <source>Samsung&apos;s later compression</source>
        <translation>la compressione più recente di Samsung</translation>
    </message>
    <message>
        <source>Sony&apos;s second lossless compression</source>
        <translation>la seconda compressione senza perdita di Sony</translation>
    </message>
    <message>
        <source>floating point DNG</source>
        <translation>il DNG in virgola mobile</translation>
    </message>
    <message>
        <source>lossy DNG</source>
        <translation>il DNG con perdita</translation>
    </message>
    <message>
        <source>this compression of DNG files</source>
        <translation>questa compressione di file DNG</translation>
    </message>
    <message>
        <source>%1 is not supported</source>
        <translation>%1 non è supportato</translation>
    </message>
    <message>
        <source>from a newer version</source>
        <translation>di una versione più recente</translation>
    </message>
    <message>
        <source>from another version</source>
        <translation>di un’altra versione</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1 s</translation>
    </message>
    <message>
        <source>Cancel Crop</source>
        <translation>Annulla ritaglio</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected, or it is failing. Changes to the photo that is shown are kept in memory and saved as soon as it is back. Until then, nothing else can be changed there.</source>
        <translation>Il disco che contiene %1 non è collegato o è guasto. Le modifiche alla foto mostrata sono tenute in memoria e verranno salvate appena torna disponibile. Fino ad allora lì non si può modificare altro.</translation>
    </message>
    <message>
        <source>It was copied, but the original can&apos;t be deleted.</source>
        <translation>È stata copiata, ma l’originale non può essere eliminato.</translation>
    </message>
    <message>
        <source>Glintmark is running on the computer &quot;%1&quot; with the same user folder. Close it there first. If it no longer runs there, delete this file:
%2</source>
        <translation>Glintmark è in esecuzione sul computer “%1” con la stessa cartella utente. Chiuderlo prima su quel computer. Se lì non è più in esecuzione, eliminare questo file:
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
        <translation>Programma di esposizione</translation>
    </message>
    <message>
        <source>Manufacturer</source>
        <translation>Marca</translation>
    </message>
    <message>
        <source>It is not a regular file.</source>
        <translation>Non è un file normale.</translation>
    </message>
    <message>
        <source>It is a link to %1.</source>
        <translation>È un collegamento a %1.</translation>
    </message>
</context>
<context>
    <name>Queue</name>
    <message>
        <source> copy</source>
        <translation> copia</translation>
    </message>
</context>
<context>
    <name>QueueKind</name>
    <message>
        <source>Duplicate batch &apos;%1&apos;</source>
        <translation>Duplica batch “%1”</translation>
    </message>
    <message>
        <source>Rename batch &apos;%1&apos;</source>
        <translation>Rinomina batch “%1”</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Elimina</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Conferma eliminazione</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Delete batch &apos;%1&apos;</source>
        <translation>Elimina batch “%1”</translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 batch</source>
        <translation>
            <numerusform>%n versione inviata al batch %1</numerusform>
            <numerusform>%n versioni inviate al batch %1</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 print batch</source>
        <translation>
            <numerusform>%n versione inviata al batch di stampa %1</numerusform>
            <numerusform>%n versioni inviate al batch di stampa %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>QueueModel</name>
    <message>
        <source> (%1 of %2)</source>
        <translation> (%1 di %2)</translation>
    </message>
</context>
<context>
    <name>QueuePopupMenu</name>
    <message>
        <source>Select a source folder</source>
        <translation>Selezionare una cartella di origine</translation>
    </message>
    <message>
        <source>Settings...</source>
        <translation>Impostazioni...</translation>
    </message>
    <message>
        <source>Change the batch settings</source>
        <translation>Modifica le impostazioni del batch</translation>
    </message>
    <message>
        <source>Process a folder (include subfolders)...</source>
        <translation>Elabora una cartella (con sottocartelle)...</translation>
    </message>
    <message>
        <source>Process a folder (no subfolders)...</source>
        <translation>Elabora una cartella (senza sottocartelle)...</translation>
    </message>
    <message>
        <source>Send every item in a folder and all its subfolders to this batch.</source>
        <translation>Invia a questo batch tutti gli elementi di una cartella e delle sue sottocartelle.</translation>
    </message>
    <message>
        <source>New...</source>
        <translation>Nuovo...</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Duplica</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Elimina</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Rinomina</translation>
    </message>
    <message>
        <source>Set shortcut...</source>
        <translation>Imposta scorciatoia...</translation>
    </message>
    <message>
        <source>Run</source>
        <translation>Esegui</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Nome lavoro</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Imposta...</translation>
    </message>
    <message>
        <source>Set the job name for this queue</source>
        <translation>Imposta il nome lavoro per questo batch</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Cancella</translation>
    </message>
    <message>
        <source>Clear the job name so that you will be prompted for it again.</source>
        <translation>Cancella il nome lavoro, che verrà richiesto di nuovo.</translation>
    </message>
    <message>
        <source>Destination Folder</source>
        <translation>Cartella di destinazione</translation>
    </message>
    <message>
        <source>Set the destination folder for this queue.</source>
        <translation>Imposta la cartella di destinazione per questo batch.</translation>
    </message>
    <message>
        <source>Clear the destination so that you will be prompted for it again.</source>
        <translation>Cancella la destinazione, che verrà richiesta di nuovo.</translation>
    </message>
    <message>
        <source>Print</source>
        <translation>Stampa</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Selezionare una destinazione</translation>
    </message>
</context>
<context>
    <name>QueueTableView</name>
    <message>
        <source>To create a batch, right-click here. Then drop photos on it.</source>
        <translation>Per creare un batch, fare clic qui con il pulsante destro del mouse. Poi trascinarvi le foto.</translation>
    </message>
</context>
<context>
    <name>QueueToolBox</name>
    <message>
        <source>Library</source>
        <translation>Libreria</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>File system</translation>
    </message>
    <message>
        <source>Output</source>
        <translation>Output</translation>
    </message>
</context>
<context>
    <name>RatingControls</name>
    <message>
        <source>Rate %1 star(s)</source>
        <translation>Assegna valutazione (stelle): %1</translation>
    </message>
    <message>
        <source>Rotate Counter Clockwise</source>
        <translation>Ruota in senso antiorario</translation>
    </message>
    <message>
        <source>Rotate Clockwise</source>
        <translation>Ruota in senso orario</translation>
    </message>
    <message>
        <source>Clear Label</source>
        <translation>Togli etichetta</translation>
    </message>
    <message>
        <source>Rating = %1 Star(s)</source>
        <translation>Valutazione (stelle) = %1</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Nessuna</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rossa</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gialla</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Viola</translation>
    </message>
    <message>
        <source>Label = </source>
        <translation>Etichetta = </translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Togli contrassegno</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Contrassegna come scelta</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Contrassegna come scartata</translation>
    </message>
    <message>
        <source>Rotate</source>
        <translation>Ruota</translation>
    </message>
</context>
<context>
    <name>RawNoise</name>
    <message>
        <source>Raw Noise</source>
        <translation>Rumore RAW</translation>
    </message>
    <message>
        <source>Remove Hot Pixels</source>
        <translation>Rimuovi pixel caldi</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Uniforma</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Forza</translation>
    </message>
    <message>
        <source>Blending</source>
        <translation>Fusione</translation>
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
        <translation>Reimposta tutte le impostazioni</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Reimposta tutte le regolazioni</translation>
    </message>
</context>
<context>
    <name>RedeyeItem</name>
    <message>
        <source>Remove redeye</source>
        <translation>Rimuovi occhi rossi</translation>
    </message>
</context>
<context>
    <name>RedeyeToolSetting</name>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Attiva rimozione occhi rossi</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Dimensione:</translation>
    </message>
    <message>
        <source>Redeye Tool</source>
        <translation>Strumento Occhi rossi</translation>
    </message>
    <message>
        <source>Set redeye size</source>
        <translation>Imposta dimensione occhi rossi</translation>
    </message>
    <message>
        <source>Enable/disable redeye</source>
        <translation>Attiva/disattiva correzione occhi rossi</translation>
    </message>
</context>
<context>
    <name>RegionContextView</name>
    <message>
        <source>Blending</source>
        <translation>Fusione</translation>
    </message>
    <message>
        <source>Additive</source>
        <translation>Additiva</translation>
    </message>
    <message>
        <source>Subtractive</source>
        <translation>Sottrattiva</translation>
    </message>
    <message>
        <source>Change Blending Mode</source>
        <translation>Cambia metodo di fusione</translation>
    </message>
    <message>
        <source>Swap Source</source>
        <translation>Scambia origine</translation>
    </message>
    <message>
        <source>Swaps the source and destination areas.</source>
        <translation>Scambia le aree di origine e di destinazione.</translation>
    </message>
    <message>
        <source>Swap clone source with destination.</source>
        <translation>Scambia origine e destinazione del clone.</translation>
    </message>
</context>
<context>
    <name>ReloadMetadataCommand</name>
    <message>
        <source>Reload Metadata</source>
        <translation>Ricarica metadati</translation>
    </message>
</context>
<context>
    <name>RemoveVersionCommand</name>
    <message>
        <source>Remove version</source>
        <translation>Rimuovi versione</translation>
    </message>
</context>
<context>
    <name>RenameDialog</name>
    <message>
        <source>Reset [jobseq]</source>
        <translation>Reimposta [jobseq]</translation>
    </message>
    <message>
        <source>Rename all Versions derived from Master Versions</source>
        <translation>Rinomina tutte le versioni derivate dalle versioni master</translation>
    </message>
    <message>
        <source>Rename Versions</source>
        <translation>Rinomina versioni</translation>
    </message>
    <message>
        <source>custom</source>
        <translation>personalizzato</translation>
    </message>
    <message>
        <source>last format used</source>
        <translation>ultimo formato usato</translation>
    </message>
    <message>
        <source>default</source>
        <translation>predefinito</translation>
    </message>
    <message>
        <source>Select a renaming format for the output images.</source>
        <translation>Selezionare un formato di ridenominazione per le immagini di output.</translation>
    </message>
    <message>
        <source>Preview the selected renaming format</source>
        <translation>Anteprima del formato di ridenominazione selezionato</translation>
    </message>
    <message>
        <source>Starting value for the [rseq] renaming value</source>
        <translation>Valore iniziale per il valore di ridenominazione [rseq]</translation>
    </message>
    <message>
        <source>Check this option to rename all versions derived from
a single Master Version with a single renaming format</source>
        <translation>Selezionare questa opzione per rinominare tutte le versioni derivate da
una sola versione master con un unico formato di ridenominazione</translation>
    </message>
    <message>
        <source>Save format</source>
        <translation>Salva formato</translation>
    </message>
    <message>
        <source>Format: </source>
        <translation>Formato: </translation>
    </message>
    <message>
        <source>New Name: </source>
        <translation>Nuovo nome: </translation>
    </message>
    <message>
        <source>Preview: </source>
        <translation>Anteprima: </translation>
    </message>
    <message>
        <source>Job name:</source>
        <translation>Nome lavoro:</translation>
    </message>
    <message>
        <source>Next [rseq]</source>
        <translation>[rseq] successivo</translation>
    </message>
    <message>
        <source>New Shortcut</source>
        <translation>Nuova scorciatoia</translation>
    </message>
    <message>
        <source>Enter a name for the renaming shortcut.</source>
        <translation>Inserire un nome per la scorciatoia di ridenominazione.</translation>
    </message>
    <message>
        <source>new shortcut</source>
        <translation>nuova scorciatoia</translation>
    </message>
    <message>
        <source>Only the name in the catalog changes, not that of the file.</source>
        <translation>Cambia solo il nome nel catalogo, non quello del file.</translation>
    </message>
    <message>
        <source>The file on the disk is renamed, too. It stays in its folder.</source>
        <translation>Viene rinominato anche il file sul disco. Resta nella sua cartella.</translation>
    </message>
</context>
<context>
    <name>RenameFormats</name>
    <message>
        <source>Words in square brackets are replaced for each photo:</source>
        <translation>Ciò che sta tra parentesi quadre viene sostituito per ogni foto:</translation>
    </message>
    <message>
        <source>name of the file, and its extension</source>
        <translation>nome del file e sua estensione</translation>
    </message>
    <message>
        <source>name of the version</source>
        <translation>nome della versione</translation>
    </message>
    <message>
        <source>when it was shot</source>
        <translation>momento dello scatto</translation>
    </message>
    <message>
        <source>parts of the date</source>
        <translation>parti della data</translation>
    </message>
    <message>
        <source>a sequence number, and the same with four digits</source>
        <translation>un numero progressivo, e lo stesso a quattro cifre</translation>
    </message>
    <message>
        <source>name of the job, and a counter of its own</source>
        <translation>nome del lavoro e un numero al suo interno</translation>
    </message>
    <message>
        <source>what it was shot with</source>
        <translation>con che cosa è stata scattata</translation>
    </message>
    <message>
        <source>its metadata</source>
        <translation>i suoi metadati</translation>
    </message>
</context>
<context>
    <name>RenamePreferencesWidget</name>
    <message>
        <source>Renaming Formats</source>
        <translation>Formati di ridenominazione</translation>
    </message>
    <message>
        <source>Format Name</source>
        <translation>Nome formato</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Formato</translation>
    </message>
    <message>
        <source>New format...</source>
        <translation>Nuovo formato...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Rimuovi attuale</translation>
    </message>
    <message>
        <source>The formats could not be saved.</source>
        <translation>Impossibile salvare i formati.</translation>
    </message>
</context>
<context>
    <name>RenameVersionCommand</name>
    <message>
        <source>Rename version</source>
        <translation>Rinomina versione</translation>
    </message>
</context>
<context>
    <name>RoundtripQueue</name>
    <message>
        <source>External Editor</source>
        <translation>Editor esterno</translation>
    </message>
</context>
<context>
    <name>SelectiveColorWidget</name>
    <message>
        <source>Selective Color</source>
        <translation>Colore selettivo</translation>
    </message>
</context>
<context>
    <name>SequencesPreferencesWidget</name>
    <message>
        <source>Sequences</source>
        <translation>Sequenze</translation>
    </message>
    <message>
        <source>Sequence Name</source>
        <translation>Nome sequenza</translation>
    </message>
    <message>
        <source>Next Value</source>
        <translation>Valore successivo</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Rimuovi attuale</translation>
    </message>
</context>
<context>
    <name>SetToDefaultsCommand</name>
    <message>
        <source>Apply default: </source>
        <translation>Applica predefinite: </translation>
    </message>
    <message>
        <source>These settings can&apos;t be read. The photos they are meant for are unchanged: %1</source>
        <translation>Impossibile leggere queste impostazioni; le foto a cui sono destinate sono rimaste invariate: %1</translation>
    </message>
    <message>
        <source>Apply default settings</source>
        <translation>Applica impostazioni predefinite</translation>
    </message>
</context>
<context>
    <name>SettingsCommands</name>
    <message>
        <source>Default Settings for JPEG and TIFF Files</source>
        <translation>Impostazioni predefinite per file JPEG e TIFF</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files of This Camera</source>
        <translation>Impostazioni predefinite per file RAW di questa fotocamera</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files</source>
        <translation>Impostazioni predefinite per file RAW</translation>
    </message>
    <message>
        <source>Saved camera default settings </source>
        <translation>Impostazioni predefinite della fotocamera salvate </translation>
    </message>
    <message>
        <source>Saved default settings </source>
        <translation>Impostazioni predefinite salvate </translation>
    </message>
    <message>
        <source>Save camera default settings was unsuccessful for </source>
        <translation>Impossibile salvare le impostazioni predefinite della fotocamera per </translation>
    </message>
    <message>
        <source>Save default settings was unsuccessful for </source>
        <translation>Impossibile salvare le impostazioni predefinite per </translation>
    </message>
</context>
<context>
    <name>SettingsForm</name>
    <message>
        <source>Reset %1</source>
        <translation>Reimposta %1</translation>
    </message>
</context>
<context>
    <name>SettingsLayer</name>
    <message>
        <source>Layer</source>
        <translation>Livello</translation>
    </message>
</context>
<context>
    <name>SettingsLocationDialog</name>
    <message>
        <source>Choose Folder Locations</source>
        <translation>Scegli posizioni cartelle</translation>
    </message>
    <message>
        <source>Glintmark 2 Settings Folder:</source>
        <translation>Cartella impostazioni di Glintmark 2:</translation>
    </message>
    <message>
        <source>Glintmark 2 maintains a folder for your settings, cache, and user data.  This folder can become quite large and is accessed frequently by the program.

By default, this folder is located relative to your home folder. If you would like to choose an alternate location, select it now.

You can change this location at a later time, but it is recommended that you keep it in the original location. Relocating it later will reset the data in the folder.

If you decide to use an alternate location, please choose one located on a fast drive with lots of free space.</source>
        <translation>Glintmark 2 usa una cartella per impostazioni, cache e dati utente.  Questa cartella può diventare molto grande e il programma vi accede spesso.

Per impostazione predefinita si trova nella cartella home. Per scegliere un’altra posizione, selezionarla ora.

È possibile cambiare questa posizione in seguito, ma è consigliabile mantenere quella originale. Uno spostamento successivo reimposta i dati nella cartella.

Se si decide di usare un’altra posizione, sceglierne una su un’unità veloce con molto spazio libero.</translation>
    </message>
    <message>
        <source>...</source>
        <translation>...</translation>
    </message>
    <message>
        <source>Glintmark 2 Catalog Location:</source>
        <translation>Posizione cataloghi di Glintmark 2:</translation>
    </message>
    <message>
        <source>Glintmark 2 also creates a default catalog folder for imported images. By default, this folder is created in your user &quot;Pictures&quot; folder.  You can create more catalogs in other locations later.</source>
        <translation>Glintmark 2 crea anche una cartella di catalogo predefinita per le immagini importate. Per impostazione predefinita, viene creata nella cartella “Immagini” dell’utente.  In seguito è possibile creare altri cataloghi in altre posizioni.</translation>
    </message>
</context>
<context>
    <name>SettingsReceiver</name>
    <message>
        <source>Reset all adjustments</source>
        <translation>Reimposta tutte le regolazioni</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Riconosci obiettivo</translation>
    </message>
</context>
<context>
    <name>SettingsRegion</name>
    <message>
        <source>Circle</source>
        <translation>Cerchio</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Poligono</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Curva</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pennello</translation>
    </message>
    <message>
        <source>Polygon Clone</source>
        <translation>Clone poligono</translation>
    </message>
    <message>
        <source>Curve Clone</source>
        <translation>Clone curva</translation>
    </message>
    <message>
        <source>Circle Clone</source>
        <translation>Clone cerchio</translation>
    </message>
    <message>
        <source>Polygon Heal</source>
        <translation>Correzione poligono</translation>
    </message>
    <message>
        <source>Curve Heal</source>
        <translation>Correzione curva</translation>
    </message>
    <message>
        <source>Circle Heal</source>
        <translation>Correzione cerchio</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Adjust</source>
        <translation>Regola</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Detail</source>
        <translation>Dettaglio</translation>
    </message>
    <message>
        <source>Geometry</source>
        <translation>Geometria</translation>
    </message>
    <message>
        <source>Effects</source>
        <translation>Effetti</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Metadati</translation>
    </message>
    <message>
        <source>Plugins</source>
        <translation>Plug-in</translation>
    </message>
    <message>
        <source>Tools</source>
        <translation>Strumenti</translation>
    </message>
    <message>
        <source>Sliders change the %1 selected photos</source>
        <translation>I cursori modificano le %1 foto selezionate</translation>
    </message>
</context>
<context>
    <name>ShapeContextView</name>
    <message>
        <source>Feather</source>
        <translation>Sfumatura</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Ridimensiona sfumatura</translation>
    </message>
</context>
<context>
    <name>Sharpening</name>
    <message>
        <source>Sharpening</source>
        <translation>Nitidezza</translation>
    </message>
    <message>
        <source>Sharpen</source>
        <translation>Aumenta nitidezza</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Quantità</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Finer differences stay as they are</source>
        <translation>Le differenze più fini restano invariate</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Soglia</translation>
    </message>
</context>
<context>
    <name>ShortcutSettingsModel</name>
    <message>
        <source>( none )</source>
        <translation>( nessuna )</translation>
    </message>
    <message>
        <source>Action</source>
        <translation>Azione</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Scorciatoia</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Sostituire la scorciatoia esistente?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Questa scorciatoia è già assegnata a %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Sostituisci</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Scorciatoie da tastiera</translation>
    </message>
    <message>
        <source>The shortcuts could not be saved: %1</source>
        <translation>Impossibile salvare le scorciatoie: %1</translation>
    </message>
</context>
<context>
    <name>ShortcutWidget</name>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Scorciatoie da tastiera</translation>
    </message>
    <message>
        <source>Save...</source>
        <translation>Salva...</translation>
    </message>
    <message>
        <source>Load...</source>
        <translation>Carica...</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Predefinite</translation>
    </message>
    <message>
        <source>Save Shortcuts to File</source>
        <translation>Salva scorciatoie in un file</translation>
    </message>
    <message>
        <source>XML files (*.xml)</source>
        <translation>File XML (*.xml)</translation>
    </message>
    <message>
        <source>Open Shortcuts file</source>
        <translation>Apri file di scorciatoie</translation>
    </message>
</context>
<context>
    <name>SlideshowWindow</name>
    <message>
        <source>Glintmark 2 Slideshow Settings</source>
        <translation>Impostazioni presentazione Glintmark 2</translation>
    </message>
</context>
<context>
    <name>SoftProofingPreferencesWidget</name>
    <message>
        <source>Soft Proofing Color Profiles</source>
        <translation>Profili colore per la prova colore</translation>
    </message>
    <message>
        <source>Add Profile...</source>
        <translation>Aggiungi profilo...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Rimuovi attuale</translation>
    </message>
    <message>
        <source>Select a color profile to add to the soft proofing list</source>
        <translation>Selezionare un profilo colore da aggiungere all’elenco della prova colore</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Profili colore (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Not a valid output profile.</source>
        <translation>Profilo di output non valido.</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Prova colore</translation>
    </message>
    <message>
        <source>The list of profiles could not be saved.</source>
        <translation>Impossibile salvare l’elenco dei profili.</translation>
    </message>
</context>
<context>
    <name>SortControls</name>
    <message>
        <source>Select Sorting</source>
        <translation>Seleziona ordinamento</translation>
    </message>
    <message>
        <source>Sort Ascending or Descending</source>
        <translation>Ordine crescente o decrescente</translation>
    </message>
</context>
<context>
    <name>SortFields</name>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Data</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Valutazione</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Etichetta</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Contrassegno</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Personalizzato</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Lunghezza focale</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Tempo di scatto</translation>
    </message>
    <message>
        <source>F-Number</source>
        <translation>Numero f</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flash</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Modalità misurazione</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Modalità bilanciamento bianco</translation>
    </message>
</context>
<context>
    <name>StackCommand</name>
    <message>
        <source>Stack versions</source>
        <translation>Crea pila di versioni</translation>
    </message>
</context>
<context>
    <name>StepLine</name>
    <message>
        <source> Failed</source>
        <translation> non riuscito</translation>
    </message>
</context>
<context>
    <name>StraightenTool</name>
    <message>
        <source>Straighten angle %1</source>
        <translation>Angolo di raddrizzamento %1</translation>
    </message>
</context>
<context>
    <name>SystemInfoDialog</name>
    <message>
        <source>System Info</source>
        <translation>Informazioni di sistema</translation>
    </message>
    <message>
        <source>License</source>
        <translation>Licenza</translation>
    </message>
    <message>
        <source>Legal Info</source>
        <translation>Note legali</translation>
    </message>
</context>
<context>
    <name>ThumbOrderCommand</name>
    <message>
        <source>Thumbnail Order</source>
        <translation>Ordine miniature</translation>
    </message>
    <message>
        <source>Unable to drag and drop thumbnails.</source>
        <translation>Impossibile spostare le miniature.</translation>
    </message>
</context>
<context>
    <name>ThumbView</name>
    <message>
        <source>Untag</source>
        <translation>Togli contrassegno</translation>
    </message>
    <message>
        <source>Tag</source>
        <translation>Scegli</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Scarta</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Selezione</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Seleziona tutto</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
    <message>
        <source>Expand</source>
        <translation>Espandi</translation>
    </message>
    <message>
        <source>Edit with Glintmark HDR</source>
        <translation>Modifica con Glintmark HDR</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Impostazioni</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Versione</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Pile</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Turn off the filter to arrange photos.</source>
        <translation>Disattivare il filtro per disporre le foto.</translation>
    </message>
    <message>
        <source>Choose a single folder to arrange its photos.</source>
        <translation>Scegliere una sola cartella per disporne le foto.</translation>
    </message>
    <message>
        <source>Turn off Show Subfolders to arrange photos.</source>
        <translation>Disattiva “Mostra sottocartelle” per disporre le foto.</translation>
    </message>
    <message>
        <source>Show all photos of the folder to arrange them.</source>
        <translation>Mostra tutte le foto della cartella per disporle.</translation>
    </message>
</context>
<context>
    <name>ThumbZoomBar</name>
    <message>
        <source>Thumb Zoom Toolbar</source>
        <translation>Barra zoom miniature</translation>
    </message>
    <message>
        <source>Thumbnail Size</source>
        <translation>Dimensione miniature</translation>
    </message>
</context>
<context>
    <name>ToggleStackCommand</name>
    <message>
        <source>Toggle stacks</source>
        <translation>Comprimi/espandi pile</translation>
    </message>
</context>
<context>
    <name>ToolControl</name>
    <message>
        <source>Reset %1</source>
        <translation>Reimposta %1</translation>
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
        <translation>Barra superiore</translation>
    </message>
</context>
<context>
    <name>UberPopupMenu</name>
    <message>
        <source>Move panel left</source>
        <translation>Sposta pannello a sinistra</translation>
    </message>
    <message>
        <source>Move panel right</source>
        <translation>Sposta pannello a destra</translation>
    </message>
    <message>
        <source>Reset Panels</source>
        <translation>Reimposta pannelli</translation>
    </message>
</context>
<context>
    <name>UberWindow</name>
    <message>
        <source>To see photos, choose File &gt; Import Photos from Folder...</source>
        <translation>Per vedere le foto, scegliere File &gt; Importa foto da cartella...</translation>
    </message>
    <message>
        <source>No photos match your search.</source>
        <translation>Nessuna foto corrisponde alla ricerca.</translation>
    </message>
    <message>
        <source>The filter hides all photos here.</source>
        <translation>Il filtro nasconde tutte le foto qui.</translation>
    </message>
    <message>
        <source>Show them</source>
        <translation>Mostrale</translation>
    </message>
    <message>
        <source>There are no photos directly in this folder.</source>
        <translation>Non ci sono foto direttamente in questa cartella.</translation>
    </message>
    <message>
        <source>Show the photos in its subfolders</source>
        <translation>Mostra quelle nelle sottocartelle</translation>
    </message>
    <message>
        <source>No catalog is open. Choose File &gt; Open Catalog... or File &gt; New Catalog...</source>
        <translation>Nessun catalogo è aperto. Scegliere File &gt; Apri catalogo... o File &gt; Nuovo catalogo...</translation>
    </message>
    <message>
        <source>Choose one of the folders below it.</source>
        <translation>Scegliere una delle cartelle al suo interno.</translation>
    </message>
    <message>
        <source>Only photos with %1 are shown.</source>
        <translation>Sono mostrate solo le foto con %1.</translation>
    </message>
    <message>
        <source>Show all</source>
        <translation>Mostra tutte</translation>
    </message>
</context>
<context>
    <name>UnStackCommand</name>
    <message>
        <source>Unstack versions</source>
        <translation>Separa pila di versioni</translation>
    </message>
</context>
<context>
    <name>UserFile</name>
    <message>
        <source>Changes Not Saved</source>
        <translation>Modifiche non salvate</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be written: %2</source>
        <translation>Impossibile scrivere “%1”: %2</translation>
    </message>
    <message>
        <source>it is another kind of file</source>
        <translation>è un altro tipo di file</translation>
    </message>
    <message>
        <source>line %1: %2</source>
        <translation>riga %1: %2</translation>
    </message>
    <message>
        <source>Unreadable File</source>
        <translation>File illeggibile</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be read (%2).</source>
        <translation>Impossibile leggere “%1” (%2).</translation>
    </message>
    <message>
        <source>Glintmark creates a new one and keeps the old one as &quot;%1&quot;.</source>
        <translation>Glintmark ne inizia uno nuovo e conserva il vecchio come “%1”.</translation>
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
    <name>ViewCommands</name>
    <message>
        <source>Magnifier</source>
        <translation>Lente</translation>
    </message>
</context>
<context>
    <name>Vignette</name>
    <message>
        <source>Vignette</source>
        <translation>Vignettatura</translation>
    </message>
    <message>
        <source>Darker or lighter corners</source>
        <translation>Angoli più scuri o più chiari</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Quantità</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Raggio</translation>
    </message>
    <message>
        <source>Correct Vignette</source>
        <translation>Correggi vignettatura</translation>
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
        <translation>Glintmark 2 si sta chiudendo correttamente. Attendere il completamento della chiusura.</translation>
    </message>
</context>
<context>
    <name>WarningWidget</name>
    <message>
        <source>Heading</source>
        <translation>Intestazione</translation>
    </message>
    <message>
        <source>Message</source>
        <translation>Messaggio</translation>
    </message>
    <message>
        <source>Do not show me this message again.</source>
        <translation>Non mostrare più questo messaggio.</translation>
    </message>
    <message>
        <source>Yes</source>
        <translation>Sì</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
</context>
<context>
    <name>WhiteBalance</name>
    <message>
        <source>White Balance</source>
        <translation>Bilanciamento bianco</translation>
    </message>
    <message>
        <source>Light</source>
        <translation>Luce</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Come scattata</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Sole</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Nuvoloso</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Ombra</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Incandescenza</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Fluorescente</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flash</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Clic sul bianco</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Kelvin personalizzato</translation>
    </message>
    <message>
        <source>Click the photo where it should be neutral grey</source>
        <translation>Fare clic sulla foto dove dovrebbe essere grigio neutro</translation>
    </message>
    <message>
        <source>Temperature</source>
        <translation>Temperatura</translation>
    </message>
    <message>
        <source> K</source>
        <translation> K</translation>
    </message>
    <message>
        <source>From green to magenta</source>
        <translation>Dal verde al magenta</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tinta</translation>
    </message>
</context>
<context>
    <name>WorkLineItemWidget</name>
    <message>
        <source>Pause after current items are finished</source>
        <translation>Pausa al termine degli elementi attuali</translation>
    </message>
    <message>
        <source>Cancel after current items are finished</source>
        <translation>Annulla al termine degli elementi attuali</translation>
    </message>
</context>
<context>
    <name>XmpManager</name>
    <message>
        <source>Save Settings</source>
        <translation>Salva</translation>
    </message>
    <message>
        <source>Export XMP</source>
        <translation>Esporta XMP</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The settings of photos there can&apos;t be saved next to them.</source>
        <translation>Il disco con %1 è pieno. Le impostazioni delle foto su di esso non possono essere salvate accanto a esse.</translation>
    </message>
    <message>
        <source>The settings of these files could not be saved next to them:
%1</source>
        <translation>Impossibile salvare le impostazioni di questi file accanto a essi:
%1</translation>
    </message>
    <message>
        <source>They are kept in the catalog.</source>
        <translation>Sono conservate nel catalogo.</translation>
    </message>
</context>
<context>
    <name>ZoltriMainWindow</name>
    <message>
        <source>Confirm Quit</source>
        <translation>Conferma uscita</translation>
    </message>
    <message>
        <source>Glintmark 2 is still processing your images.  Quitting Glintmark will end all processing. Are you sure you want to quit?</source>
        <translation>Glintmark 2 sta ancora elaborando le immagini.  Uscendo da Glintmark si interrompono tutte le elaborazioni. Uscire?</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Selezione</translation>
    </message>
    <message>
        <source>Open File</source>
        <translation>Apri file</translation>
    </message>
    <message>
        <source>These files can&apos;t be opened:</source>
        <translation>Impossibile aprire questi file:</translation>
    </message>
    <message>
        <source>Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don&apos;t erase any memory card before all is complete. Are you sure you want to quit?</source>
        <translation>Glintmark sta ancora elaborando le immagini. Il lavoro non finito riprende al prossimo avvio di Glintmark. Non cancellare le schede di memoria prima che tutto sia finito. Uscire?</translation>
    </message>
</context>
<context>
    <name>ZoltriMenuBar</name>
    <message>
        <source>Export</source>
        <translation>Esporta</translation>
    </message>
    <message>
        <source>Export with Batch Preset</source>
        <translation>Esporta con preset batch</translation>
    </message>
    <message>
        <source>Cursor Mode</source>
        <translation>Modalità cursore</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Rotazione</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Esposizione</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Bilanciamento bianco</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Valutazione</translation>
    </message>
    <message>
        <source>Labels</source>
        <translation>Etichette</translation>
    </message>
    <message>
        <source>Flags</source>
        <translation>Contrassegni</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Impostazioni</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Versione</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Pile</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Magnifier Sizing</source>
        <translation>Dimensioni lente</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>&amp;Toolbars</source>
        <translation>&amp;Barre strumenti</translation>
    </message>
    <message>
        <source>&amp;File</source>
        <translation>&amp;File</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>M&amp;odifica</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>&amp;Visualizza</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>&amp;Guida</translation>
    </message>
    <message>
        <source>Soft Proofing Profile</source>
        <translation>Profilo di prova colore</translation>
    </message>
</context>
<context>
    <name>ZoltriToolBar</name>
    <message>
        <source>Glintmark 2 Toolbar</source>
        <translation>Barra strumenti di Glintmark 2</translation>
    </message>
    <message>
        <source>Image Zoom</source>
        <translation>Zoom immagine</translation>
    </message>
    <message>
        <source>
You must create a Layer in order to add regions.</source>
        <translation>
Per aggiungere aree è necessario creare un livello.</translation>
    </message>
    <message>
        <source>Region Cursors</source>
        <translation>Cursori area</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Cerchio</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Poligono</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Curva</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Pennello</translation>
    </message>
</context>
</TS>
