<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="nl" sourcelanguage="en">
<context>
    <name>ActionTable</name>
    <message>
        <source>Exposure Merge...</source>
        <translation>Belichtingen samenvoegen...</translation>
    </message>
    <message>
        <source>Single Raw Photo...</source>
        <translation>Eén RAW-foto...</translation>
    </message>
    <message>
        <source>Batch Merge...</source>
        <translation>Batch samenvoegen...</translation>
    </message>
    <message>
        <source>Apply Initial Settings</source>
        <translation>Begininstellingen toepassen</translation>
    </message>
    <message>
        <source>Apply Default Settings</source>
        <translation>Standaardinstellingen toepassen</translation>
    </message>
    <message>
        <source>Reset All Settings</source>
        <translation>Alle instellingen herstellen</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Externe metadata samenvoegen</translation>
    </message>
    <message>
        <source>Save as RAW default...</source>
        <translation>Opslaan als RAW-standaard...</translation>
    </message>
    <message>
        <source>Save as rendered default...</source>
        <translation>Opslaan als standaard voor JPEG/TIFF...</translation>
    </message>
    <message>
        <source>Save as camera default...</source>
        <translation>Opslaan als camerastandaard...</translation>
    </message>
    <message>
        <source>Stack</source>
        <translation>Stapelen</translation>
    </message>
    <message>
        <source>Unstack</source>
        <translation>Stapel opheffen</translation>
    </message>
    <message>
        <source>Roll/Unroll Stack</source>
        <translation>Stapel in-/uitklappen</translation>
    </message>
    <message>
        <source>New Version from Current</source>
        <translation>Nieuwe versie van huidige</translation>
    </message>
    <message>
        <source>New Version from Master</source>
        <translation>Nieuwe versie van hoofdversie</translation>
    </message>
    <message>
        <source>New Version from Import</source>
        <translation>Nieuwe versie van import</translation>
    </message>
    <message>
        <source>New Version from Defaults</source>
        <translation>Nieuwe versie van standaard</translation>
    </message>
    <message>
        <source>Remove Version</source>
        <translation>Versie verwijderen</translation>
    </message>
    <message>
        <source>Rename Version</source>
        <translation>Versie hernoemen</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Locatie hoofdbestand tonen</translation>
    </message>
    <message>
        <source>0 Stars</source>
        <translation>0 sterren</translation>
    </message>
    <message>
        <source>1 Star</source>
        <translation>1 ster</translation>
    </message>
    <message>
        <source>2 Stars</source>
        <translation>2 sterren</translation>
    </message>
    <message>
        <source>3 Stars</source>
        <translation>3 sterren</translation>
    </message>
    <message>
        <source>4 Stars</source>
        <translation>4 sterren</translation>
    </message>
    <message>
        <source>5 Stars</source>
        <translation>5 sterren</translation>
    </message>
    <message>
        <source>No Label</source>
        <translation>Geen label</translation>
    </message>
    <message>
        <source>Red Label</source>
        <translation>Rood label</translation>
    </message>
    <message>
        <source>Yellow Label</source>
        <translation>Geel label</translation>
    </message>
    <message>
        <source>Green Label</source>
        <translation>Groen label</translation>
    </message>
    <message>
        <source>Blue Label</source>
        <translation>Blauw label</translation>
    </message>
    <message>
        <source>Purple Label</source>
        <translation>Paars label</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Markeren als keuze</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Markeren als afgekeurd</translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Vlag wissen</translation>
    </message>
    <message>
        <source>Magnifier</source>
        <translation>Loep</translation>
    </message>
    <message>
        <source>History</source>
        <translation>Geschiedenis</translation>
    </message>
    <message>
        <source>EXIF Viewer</source>
        <translation>EXIF-weergave</translation>
    </message>
    <message>
        <source>Next Image</source>
        <translation>Volgende afbeelding</translation>
    </message>
    <message>
        <source>Previous Image</source>
        <translation>Vorige afbeelding</translation>
    </message>
    <message>
        <source>New Catalog...</source>
        <translation>Nieuwe catalogus...</translation>
    </message>
    <message>
        <source>Open Catalog...</source>
        <translation>Catalogus openen...</translation>
    </message>
    <message>
        <source>Close Catalog</source>
        <translation>Catalogus sluiten</translation>
    </message>
    <message>
        <source>Write standard XMP for entire catalog</source>
        <translation>Standaard-XMP schrijven voor hele catalogus</translation>
    </message>
    <message>
        <source>Write Glintmark XMP for entire catalog</source>
        <translation>Glintmark-XMP schrijven voor hele catalogus</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Verschuiven</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Wit aanwijzen</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Bijsnijden</translation>
    </message>
    <message>
        <source>Red Eye Removal</source>
        <translation>Rode ogen verwijderen</translation>
    </message>
    <message>
        <source>Straightening</source>
        <translation>Rechtzetten</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Rode ogen</translation>
    </message>
    <message>
        <source>Circle Region</source>
        <translation>Cirkelgebied</translation>
    </message>
    <message>
        <source>Polygon Region</source>
        <translation>Veelhoekgebied</translation>
    </message>
    <message>
        <source>Curve Region</source>
        <translation>Curvegebied</translation>
    </message>
    <message>
        <source>Brush Region</source>
        <translation>Penseelgebied</translation>
    </message>
    <message>
        <source>Open File...</source>
        <translation>Bestand openen...</translation>
    </message>
    <message>
        <source>Recent Files</source>
        <translation>Recente bestanden</translation>
    </message>
    <message>
        <source>Download...</source>
        <translation>Downloaden...</translation>
    </message>
    <message>
        <source>Import Photos from Folder...</source>
        <translation>Foto’s uit map importeren...</translation>
    </message>
    <message>
        <source>Import Selected Files...</source>
        <translation>Geselecteerde bestanden importeren...</translation>
    </message>
    <message>
        <source>Quick Import of Selected Files</source>
        <translation>Geselecteerde bestanden snel importeren</translation>
    </message>
    <message>
        <source>Import Keywords...</source>
        <translation>Trefwoorden importeren...</translation>
    </message>
    <message>
        <source>Toggle 1:1</source>
        <translation>1:1 aan/uit</translation>
    </message>
    <message>
        <source>Toggle Fit</source>
        <translation>Passend aan/uit</translation>
    </message>
    <message>
        <source>Zoom 1:1</source>
        <translation>Zoomen naar 1:1</translation>
    </message>
    <message>
        <source>Zoom to Fit</source>
        <translation>Passend zoomen</translation>
    </message>
    <message>
        <source>Increase Zoom</source>
        <translation>Inzoomen</translation>
    </message>
    <message>
        <source>Decrease Zoom</source>
        <translation>Uitzoomen</translation>
    </message>
    <message>
        <source>Increase Magnifier Zoom</source>
        <translation>Loep inzoomen</translation>
    </message>
    <message>
        <source>Decrease Magnifier Zoom</source>
        <translation>Loep uitzoomen</translation>
    </message>
    <message>
        <source>Increase Magnifier Size</source>
        <translation>Loep vergroten</translation>
    </message>
    <message>
        <source>Decrease Magnifier Size</source>
        <translation>Loep verkleinen</translation>
    </message>
    <message>
        <source>+1/10 Stop EV</source>
        <translation>+1/10 stop EV</translation>
    </message>
    <message>
        <source>+1/2 Stop EV</source>
        <translation>+1/2 stop EV</translation>
    </message>
    <message>
        <source>+1/3 Stop EV</source>
        <translation>+1/3 stop EV</translation>
    </message>
    <message>
        <source>-1/10 Stop EV</source>
        <translation>-1/10 stop EV</translation>
    </message>
    <message>
        <source>-1/2 Stop EV</source>
        <translation>-1/2 stop EV</translation>
    </message>
    <message>
        <source>-1/3 Stop EV</source>
        <translation>-1/3 stop EV</translation>
    </message>
    <message>
        <source>Reset to 0 EV</source>
        <translation>Herstellen naar 0 EV</translation>
    </message>
    <message>
        <source>+1 Tint</source>
        <translation>+1 tint</translation>
    </message>
    <message>
        <source>-1 Tint</source>
        <translation>-1 tint</translation>
    </message>
    <message>
        <source>+50 Temp</source>
        <translation>+50 temp.</translation>
    </message>
    <message>
        <source>-50 Temp</source>
        <translation>-50 temp.</translation>
    </message>
    <message>
        <source>Reset White Balance</source>
        <translation>Witbalans herstellen</translation>
    </message>
    <message>
        <source>Rotate CCW</source>
        <translation>Linksom draaien</translation>
    </message>
    <message>
        <source>Rotate CW</source>
        <translation>Rechtsom draaien</translation>
    </message>
    <message>
        <source>Rotate 0°</source>
        <translation>0° draaien</translation>
    </message>
    <message>
        <source>Rotate Left 90°</source>
        <translation>90° linksom draaien</translation>
    </message>
    <message>
        <source>Rotate 180°</source>
        <translation>180° draaien</translation>
    </message>
    <message>
        <source>Rotate Right 90°</source>
        <translation>90° rechtsom draaien</translation>
    </message>
    <message>
        <source>Write standard XMP files</source>
        <translation>Standaard-XMP-bestanden schrijven</translation>
    </message>
    <message>
        <source>Write Glintmark XMP files</source>
        <translation>Glintmark-XMP-bestanden schrijven</translation>
    </message>
    <message>
        <source>Filter Panel</source>
        <translation>Filterpaneel</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Volledig scherm</translation>
    </message>
    <message>
        <source>Toggle Status Bar</source>
        <translation>Statusbalk aan/uit</translation>
    </message>
    <message>
        <source>Toggle Orientation</source>
        <translation>Oriëntatie wisselen</translation>
    </message>
    <message>
        <source>Image View</source>
        <translation>Afbeeldingsweergave</translation>
    </message>
    <message>
        <source>Standard View</source>
        <translation>Standaardweergave</translation>
    </message>
    <message>
        <source>Thumbnail View</source>
        <translation>Miniatuurweergave</translation>
    </message>
    <message>
        <source>Black Point Tool</source>
        <translation>Gereedschap Zwartpunt</translation>
    </message>
    <message>
        <source>Grey Point Tool</source>
        <translation>Gereedschap Grijspunt</translation>
    </message>
    <message>
        <source>White Point Tool</source>
        <translation>Gereedschap Witpunt</translation>
    </message>
    <message>
        <source>Export Files</source>
        <translation>Bestanden exporteren</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Kopie maken</translation>
    </message>
    <message>
        <source>Create a Web Gallery</source>
        <translation>Webgalerie maken</translation>
    </message>
    <message>
        <source>New Batch Preset</source>
        <translation>Nieuwe batchvoorinstelling</translation>
    </message>
    <message>
        <source>&amp;Copy Image Settings</source>
        <translation>Instellingen &amp;kopiëren</translation>
    </message>
    <message>
        <source>&amp;Copy Selective Image Settings</source>
        <translation>Instellingen &amp;selectief kopiëren</translation>
    </message>
    <message>
        <source>&amp;Paste Image Settings</source>
        <translation>Instellingen &amp;plakken</translation>
    </message>
    <message>
        <source>&amp;Paste to Active Version</source>
        <translation>In &amp;actieve versie plakken</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Alles selecteren</translation>
    </message>
    <message>
        <source>Deselect All</source>
        <translation>Selectie opheffen</translation>
    </message>
    <message>
        <source>&amp;Rebuild Previews</source>
        <translation>&amp;Voorbeelden opnieuw maken</translation>
    </message>
    <message>
        <source>&amp;About Glintmark 2...</source>
        <translation>&amp;Over Glintmark 2...</translation>
    </message>
    <message>
        <source>&amp;Check for Updates...</source>
        <translation>&amp;Zoeken naar updates...</translation>
    </message>
    <message>
        <source>System Info...</source>
        <translation>Systeeminfo...</translation>
    </message>
    <message>
        <source>Glintmark 2 Help</source>
        <translation>Help van Glintmark 2</translation>
    </message>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Leercentrum van Glintmark 2</translation>
    </message>
    <message>
        <source>Slideshow...</source>
        <translation>Diavoorstelling...</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Meerdere afbeeldingen aan/uit</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Positie en zoom vergrendelen</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Nieuwe bibliotheekmap...</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Afsluiten</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Voorkeuren...</translation>
    </message>
    <message>
        <source>Toggle Left Panel</source>
        <translation>Linkerpaneel aan/uit</translation>
    </message>
    <message>
        <source>Toggle Right Panel</source>
        <translation>Rechterpaneel aan/uit</translation>
    </message>
    <message>
        <source>Toggle Both Left and Right Panel</source>
        <translation>Linker- en rechterpaneel aan/uit</translation>
    </message>
    <message>
        <source>Install Plugin...</source>
        <translation>Plug-in installeren...</translation>
    </message>
    <message>
        <source>Toggle Soft Proofing</source>
        <translation>Softproof aan/uit</translation>
    </message>
    <message>
        <source>Print...</source>
        <translation>Afdrukken...</translation>
    </message>
    <message>
        <source>Refresh File System</source>
        <translation>Bestandssysteem vernieuwen</translation>
    </message>
    <message>
        <source>Show/Hide Floating Tools Panel</source>
        <translation>Zwevend gereedschapspaneel tonen/verbergen</translation>
    </message>
    <message>
        <source>Pan Override</source>
        <translation>Tijdelijk verschuiven</translation>
    </message>
    <message>
        <source>Maintain Zoom When Switching Images</source>
        <translation>Zoom behouden bij wisselen van afbeelding</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Clippingwaarschuwing aan/uit</translation>
    </message>
    <message>
        <source>Float Tools Panel</source>
        <translation>Gereedschapspaneel losmaken</translation>
    </message>
    <message>
        <source>Dock Tools Panel</source>
        <translation>Gereedschapspaneel vastzetten</translation>
    </message>
    <message>
        <source>Black Point tool. Click the image to set the black point.</source>
        <translation>Gereedschap Zwartpunt. Klik in de afbeelding om het zwartpunt in te stellen.</translation>
    </message>
    <message>
        <source>Grey Point tool. Click the image to set the grey point.</source>
        <translation>Gereedschap Grijspunt. Klik in de afbeelding om het grijspunt in te stellen.</translation>
    </message>
    <message>
        <source>White Point tool. Click the image to set the white point.</source>
        <translation>Gereedschap Witpunt. Klik in de afbeelding om het witpunt in te stellen.</translation>
    </message>
    <message>
        <source>Import selected files using the last import settings.</source>
        <translation>Geselecteerde bestanden importeren met de laatste importinstellingen.</translation>
    </message>
    <message>
        <source>Online resource to learn about RAW Workflow and how to get the most out of your digital images with Glintmark.</source>
        <translation>Online bron om te leren werken met RAW-bestanden en met Glintmark het beste uit uw digitale foto’s te halen.</translation>
    </message>
    <message>
        <source>Straightening. Draw a line along the horizon or an upright edge.</source>
        <translation>Rechtzetten. Trek een lijn langs de horizon of een rechtopstaande rand.</translation>
    </message>
</context>
<context>
    <name>ApplyInitialSettingsCommand</name>
    <message>
        <source>Apply initial settings</source>
        <translation>Begininstellingen toepassen</translation>
    </message>
</context>
<context>
    <name>ApplyPresetCmd</name>
    <message>
        <source>Apply Preset: </source>
        <translation>Voorinstelling toepassen: </translation>
    </message>
    <message>
        <source>Applied Preset: </source>
        <translation>Toegepaste voorinstelling: </translation>
    </message>
</context>
<context>
    <name>ArgyllCameraProfiler</name>
    <message>
        <source>The Argyll ref folder has no file &quot;%1&quot;.</source>
        <translation>In de ref-map van Argyll ontbreekt het bestand “%1”.</translation>
    </message>
    <message>
        <source>Error saving profile image.</source>
        <translation>De profielafbeelding kan niet worden opgeslagen.</translation>
    </message>
    <message>
        <source>%1 can&apos;t be started.</source>
        <translation>%1 kan niet worden gestart.</translation>
    </message>
    <message>
        <source>Error running %1: %2</source>
        <translation>Fout in %1: %2</translation>
    </message>
    <message>
        <source>%1 didn&apos;t create a file.</source>
        <translation>%1 heeft geen bestand gemaakt.</translation>
    </message>
</context>
<context>
    <name>AutoCorrection</name>
    <message>
        <source>Auto Correction</source>
        <translation>Automatische correctie</translation>
    </message>
    <message>
        <source>Correct Automatically</source>
        <translation>Automatisch corrigeren</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tint</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Uit</translation>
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
        <translation>Tint</translation>
    </message>
    <message>
        <source>Configure Auto Correction</source>
        <translation>Automatische correctie instellen</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Tint max.</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Tint min.</translation>
    </message>
    <message>
        <source>Make colors neutral that should be grey</source>
        <translation>Kleuren neutraal maken die grijs horen te zijn</translation>
    </message>
</context>
<context>
    <name>BSplashScreen</name>
    <message>
        <source>Version: %1 x64</source>
        <translation>Versie: %1 x64</translation>
    </message>
</context>
<context>
    <name>BToolBoxTabBar</name>
    <message>
        <source>Pinned</source>
        <translation>Vastgezet</translation>
    </message>
</context>
<context>
    <name>BUndoCommand</name>
    <message numerus="yes">
        <source>%1: %n photos</source>
        <translation>
            <numerusform>%1: %n foto</numerusform>
            <numerusform>%1: %n foto’s</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BUndoData</name>
    <message>
        <source>Unable to move or rename file.</source>
        <translation>Het bestand kan niet worden verplaatst of hernoemd.</translation>
    </message>
    <message>
        <source>Cannot Rename or Move the following file:
From: %1
  To: %2</source>
        <translation>Het volgende bestand kan niet worden hernoemd of verplaatst:
Van: %1
Naar: %2</translation>
    </message>
    <message>
        <source>That name is too long for the disk.</source>
        <translation>Deze naam is te lang voor de schijf.</translation>
    </message>
    <message>
        <source>Other Photos in Their Place</source>
        <translation>Andere foto’s op hun plaats</translation>
    </message>
    <message>
        <source>Another disk may be in the place of the one with these photos: it has other photos with the same names. Those files stay as they are.
%1</source>
        <translation>Misschien zit er een andere schijf op de plaats van die met deze foto’s: er staan andere foto’s met dezelfde namen op. Die bestanden blijven ongewijzigd.
%1</translation>
    </message>
    <message>
        <source>The disk knows no such names.</source>
        <translation>De schijf kent zulke namen niet.</translation>
    </message>
    <message>
        <source>A program is still writing to it.</source>
        <translation>Een programma schrijft er nog naar.</translation>
    </message>
    <message>
        <source>Another one has the same name but for capitals, which are all one to the disk.</source>
        <translation>Een andere naam verschilt alleen in hoofdletters, en die onderscheidt de schijf niet.</translation>
    </message>
    <message>
        <source>There isn&apos;t enough room on the disk.</source>
        <translation>Er is niet genoeg ruimte op de schijf.</translation>
    </message>
</context>
<context>
    <name>BUndoStack</name>
    <message>
        <source>Undo: </source>
        <translation>Ongedaan maken: </translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> mislukt</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Ongedaan maken</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Opnieuw</translation>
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
        <translation>De schijf met %1 is vol. De batch is gepauzeerd tot u daar ruimte hebt gemaakt en de batch hervat.</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected. The batch continues automatically when the disk is back.</source>
        <translation>De schijf met %1 is niet aangesloten. De batch gaat vanzelf verder zodra de schijf er weer is.</translation>
    </message>
    <message>
        <source>The folder %1 isn&apos;t there any more. The batch continues automatically when its disk is connected, or the folder has its name back.</source>
        <translation>De map %1 is er niet meer. De batch gaat vanzelf verder zodra de schijf is aangesloten of de map haar naam terug heeft.</translation>
    </message>
</context>
<context>
    <name>BatchConvertDialog</name>
    <message>
        <source>Batch Convert</source>
        <translation>Batchconversie</translation>
    </message>
    <message>
        <source>There are no batches in the job list.</source>
        <translation>De takenlijst bevat geen batches.</translation>
    </message>
    <message>
        <source>Include subfolders</source>
        <translation>Submappen meenemen</translation>
    </message>
    <message>
        <source>Convert</source>
        <translation>Converteren</translation>
    </message>
    <message>
        <source>Batch</source>
        <translation>Batch</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Map</translation>
    </message>
</context>
<context>
    <name>BatchKind</name>
    <message>
        <source>Batch Output</source>
        <translation>Batchuitvoer</translation>
    </message>
    <message>
        <source>Export selected files with this batch export preset?</source>
        <translation>Geselecteerde bestanden exporteren met deze batchvoorinstelling?</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporteren</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>The batch could not be deleted because it contains items.</source>
        <translation>De batch kon niet worden verwijderd omdat er items in staan.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this batch?</source>
        <translation>Weet u zeker dat u deze batch wilt verwijderen?</translation>
    </message>
    <message>
        <source>No photos are selected.</source>
        <translation>Er zijn geen foto’s geselecteerd.</translation>
    </message>
</context>
<context>
    <name>BatchQueue</name>
    <message>
        <source>Paused</source>
        <translation>Gepauzeerd</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporteren</translation>
    </message>
    <message>
        <source>Make a Copy</source>
        <translation>Kopie maken</translation>
    </message>
    <message>
        <source>Create Web Gallery</source>
        <translation>Webgalerie maken</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Importeren</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. The photos were only imported.</source>
        <translation>De batch %1 die de foto’s moest ontvangen, bestaat niet. De foto’s zijn alleen geïmporteerd.</translation>
    </message>
    <message>
        <source>These presets no longer exist:

%1

Do you want to continue without them?</source>
        <translation>Deze voorinstellingen bestaan niet meer:

%1

Wilt u zonder deze voorinstellingen doorgaan?</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Selecteer een bestemming</translation>
    </message>
    <message>
        <source>Which catalog should the copies be imported into?</source>
        <translation>In welke catalogus moeten de kopieën worden geïmporteerd?</translation>
    </message>
    <message>
        <source>%1 s left</source>
        <translation>nog %1 s</translation>
    </message>
    <message>
        <source>%1 min left</source>
        <translation>nog %1 min</translation>
    </message>
    <message>
        <source>The batch was not processed.</source>
        <translation>De batch is niet verwerkt.</translation>
    </message>
    <message>
        <source>Please enter a job name.</source>
        <translation>Voer een taaknaam in.</translation>
    </message>
    <message>
        <source>Please choose a destination.</source>
        <translation>Kies een bestemming.</translation>
    </message>
    <message>
        <source>Please choose a library.</source>
        <translation>Kies een bibliotheek.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it isn&apos;t a batch file.</source>
        <translation>De batch %1 kan niet worden gebruikt: het is geen batchbestand.</translation>
    </message>
    <message>
        <source>The batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>De batch %1 kan niet worden gebruikt: een nieuwere versie van het programma heeft deze geschreven.</translation>
    </message>
    <message>
        <source>This batch moves photos that are in a catalog: %1. The catalog will no longer find them. Do you want to move them?</source>
        <translation>Deze batch verplaatst foto’s die in een catalogus staan: %1. Daar zullen ze ontbreken. Wilt u ze verplaatsen?</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1.</source>
        <translation>Foto’s die een andere naam kregen omdat een ouder bestand hun naam al heeft: %1.</translation>
    </message>
    <message>
        <source>Photos saved under another name, because an older file already has theirs: %1. To replace those files, turn on &quot;Replace existing files&quot;.</source>
        <translation>Foto’s die een andere naam kregen omdat een ouder bestand hun naam al heeft: %1. Zet “Bestaande bestanden vervangen” aan om die bestanden te vervangen.</translation>
    </message>
    <message>
        <source>Complete: %1 of %2. Some files of these photos could not be created:</source>
        <translation>Voltooid: %1 van %2. Niet alle bestanden van deze foto’s konden worden gemaakt:</translation>
    </message>
    <message>
        <source>Batch %1 cancelled. Complete: %2.</source>
        <translation>Batch %1 geannuleerd. Voltooid: %2.</translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items.</source>
        <translation>
            <numerusform>Batch %1 voltooid: %n item.</numerusform>
            <numerusform>Batch %1 voltooid: %n items.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Batch %1 complete: %n items in %2.  %3 seconds per image.</source>
        <translation>
            <numerusform>Batch %1 voltooid: %n item in %2. %3 seconden per afbeelding.</numerusform>
            <numerusform>Batch %1 voltooid: %n items in %2. %3 seconden per afbeelding.</numerusform>
        </translation>
    </message>
    <message>
        <source>Already there, and not copied again: %1.</source>
        <translation>Al aanwezig en niet opnieuw gekopieerd: %1.</translation>
    </message>
    <message>
        <source>Folder: %1</source>
        <translation>Map: %1</translation>
    </message>
    <message>
        <source>h:mm:ss &apos;hours&apos;</source>
        <translation>h:mm:ss &apos;uur&apos;</translation>
    </message>
    <message>
        <source>m:ss &apos;minutes&apos;</source>
        <translation>m:ss &apos;min&apos;</translation>
    </message>
    <message>
        <source>s.zzz &apos;seconds&apos;</source>
        <translation>s,zzz &apos;seconden&apos;</translation>
    </message>
</context>
<context>
    <name>BlackAndWhite</name>
    <message>
        <source>Black and White</source>
        <translation>Zwart-wit</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Uit</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutraal</translation>
    </message>
    <message>
        <source>Yellow Filter</source>
        <translation>Geelfilter</translation>
    </message>
    <message>
        <source>Red Filter</source>
        <translation>Roodfilter</translation>
    </message>
    <message>
        <source>Green Filter</source>
        <translation>Groenfilter</translation>
    </message>
    <message>
        <source>Blue Filter</source>
        <translation>Blauwfilter</translation>
    </message>
    <message>
        <source>Negative</source>
        <translation>Negatief</translation>
    </message>
</context>
<context>
    <name>BookmarkCommand</name>
    <message>
        <source>New Favorite &apos;%1&apos;</source>
        <translation>Nieuwe bladwijzer “%1”</translation>
    </message>
    <message>
        <source>Remove Favorite &apos;%1&apos;</source>
        <translation>Bladwijzer “%1” verwijderen</translation>
    </message>
</context>
<context>
    <name>BrowseItem</name>
    <message>
        <source>Unrated</source>
        <translation>Zonder waardering</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Afgekeurd</translation>
    </message>
    <message>
        <source>Zero Stars</source>
        <translation>Nul sterren</translation>
    </message>
    <message>
        <source>%1 Star</source>
        <translation>%1 ster</translation>
    </message>
    <message>
        <source>%1 Stars</source>
        <translation>%1 sterren</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Geen</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Markeren als keuze</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Markeren als afgekeurd</translation>
    </message>
    <message>
        <source>No Flag</source>
        <translation>Geen vlag</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Label: %1</translation>
    </message>
    <message>
        <source>Date: </source>
        <translation>Datum: </translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Trefwoorden:</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Onbekend</translation>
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
        <translation>Metadatabrowser</translation>
    </message>
    <message>
        <source>Link to Catalogs</source>
        <translation>Aan catalogi koppelen</translation>
    </message>
    <message>
        <source>Refine</source>
        <translation>Verfijnen</translation>
    </message>
    <message>
        <source>Limit Counts to Selected Catalog Folders</source>
        <translation>Aantallen beperken tot geselecteerde catalogusmappen</translation>
    </message>
    <message>
        <source>Lock the Current Categories as a Filter</source>
        <translation>Huidige categorieën vastzetten als filter</translation>
    </message>
    <message>
        <source> AND %1</source>
        <translation> EN %1</translation>
    </message>
    <message>
        <source>Remove %1</source>
        <translation>%1 verwijderen</translation>
    </message>
</context>
<context>
    <name>BrushContextView</name>
    <message>
        <source>Color</source>
        <translation>Kleur</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Grootte</translation>
    </message>
    <message>
        <source>Intensity</source>
        <translation>Intensiteit</translation>
    </message>
    <message>
        <source>Show Strokes</source>
        <translation>Streken tonen</translation>
    </message>
    <message>
        <source>Normal Brush</source>
        <translation>Normaal penseel</translation>
    </message>
    <message>
        <source>Eraser Brush</source>
        <translation>Gumpenseel</translation>
    </message>
    <message>
        <source>Display color for brush strokes.</source>
        <translation>Weergavekleur voor penseelstreken.</translation>
    </message>
</context>
<context>
    <name>BulkSettingsChangedCmd</name>
    <message>
        <source>One of the catalogs can&apos;t be written to. Its photos are unchanged.</source>
        <translation>Er kan niet naar een van de catalogi worden geschreven. De foto’s daarin zijn niet gewijzigd.</translation>
    </message>
</context>
<context>
    <name>CBrushRegionItem</name>
    <message>
        <source>Erase</source>
        <translation>Gummen</translation>
    </message>
    <message>
        <source>Paint</source>
        <translation>Schilderen</translation>
    </message>
</context>
<context>
    <name>CDateTimePropertyCell</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be read as a date. Please enter it like this: %2</source>
        <translation>“%1” is geen leesbare datum. Voer deze zo in: %2</translation>
    </message>
    <message>
        <source>Date and Time are not set</source>
        <translation>Datum en tijd zijn niet ingesteld</translation>
    </message>
</context>
<context>
    <name>CEHandler</name>
    <message>
        <source>Disk full:</source>
        <translation>Schijf vol:</translation>
    </message>
    <message>
        <source>Please free some disk space and click &quot;OK&quot;</source>
        <translation>Maak schijfruimte vrij en klik op “OK”</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Schijf vol</translation>
    </message>
</context>
<context>
    <name>CExifDialog</name>
    <message>
        <source>Metadata</source>
        <translation>Metadata</translation>
    </message>
</context>
<context>
    <name>CExifWidget</name>
    <message>
        <source>Metadata Updated</source>
        <translation>Metadata bijgewerkt</translation>
    </message>
</context>
<context>
    <name>CFileOpener</name>
    <message>
        <source>%1: The file doesn&apos;t exist.</source>
        <translation>%1: dit bestand bestaat niet.</translation>
    </message>
    <message>
        <source>%1: Glintmark can&apos;t read this type of photo.</source>
        <translation>%1: Glintmark kan dit soort foto niet lezen.</translation>
    </message>
    <message>
        <source>%1: The file can&apos;t be read.</source>
        <translation>%1: het bestand kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>%1: A folder can&apos;t be opened together with other files.</source>
        <translation>%1: een map kan alleen afzonderlijk worden geopend.</translation>
    </message>
</context>
<context>
    <name>CFloatingTool</name>
    <message>
        <source>Revert to default position</source>
        <translation>Standaardpositie herstellen</translation>
    </message>
</context>
<context>
    <name>CHudTitleBar</name>
    <message>
        <source>Close</source>
        <translation>Sluiten</translation>
    </message>
</context>
<context>
    <name>CImageCountWidget</name>
    <message>
        <source>%1 image(s)</source>
        <translation>%1 afbeelding(en)</translation>
    </message>
    <message>
        <source>, %1 can&apos;t be read</source>
        <translation>, %1 niet leesbaar</translation>
    </message>
</context>
<context>
    <name>CIptcDataManagerWidget</name>
    <message>
        <source>Metadata Set Manager</source>
        <translation>Metadatasets beheren</translation>
    </message>
    <message>
        <source>Add a new Set</source>
        <translation>Nieuwe set toevoegen</translation>
    </message>
    <message>
        <source>Remove selected items</source>
        <translation>Geselecteerde items verwijderen</translation>
    </message>
</context>
<context>
    <name>CIptcDataModel</name>
    <message>
        <source>Metadata</source>
        <translation>Metadata</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetController</name>
    <message>
        <source>Default</source>
        <translation>Standaard</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Beknopt</translation>
    </message>
</context>
<context>
    <name>CIptcDataSetModel</name>
    <message>
        <source>Metadata Sets</source>
        <translation>Metadatasets</translation>
    </message>
    <message>
        <source>add Iptc Data sets</source>
        <translation>IPTC-datasets toevoegen</translation>
    </message>
    <message>
        <source>add Iptc Data set</source>
        <translation>IPTC-dataset toevoegen</translation>
    </message>
    <message>
        <source>add IptcData to set</source>
        <translation>IPTC-data aan set toevoegen</translation>
    </message>
    <message>
        <source>move IptcData sets</source>
        <translation>IPTC-datasets verplaatsen</translation>
    </message>
    <message>
        <source>move IptcData set</source>
        <translation>IPTC-dataset verplaatsen</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>set hernoemen</translation>
    </message>
    <message>
        <source>remove Iptc Data sets</source>
        <translation>IPTC-datasets verwijderen</translation>
    </message>
</context>
<context>
    <name>CKeywordAddCmd</name>
    <message>
        <source>add keywords</source>
        <translation>trefwoorden toevoegen</translation>
    </message>
    <message>
        <source>add keyword</source>
        <translation>trefwoord toevoegen</translation>
    </message>
</context>
<context>
    <name>CKeywordManager</name>
    <message>
        <source>Remove Keywords</source>
        <translation>Trefwoorden verwijderen</translation>
    </message>
    <message>
        <source>Add Keywords</source>
        <translation>Trefwoorden toevoegen</translation>
    </message>
</context>
<context>
    <name>CKeywordManagerWidget</name>
    <message>
        <source>Keyword Manager</source>
        <translation>Trefwoordbeheer</translation>
    </message>
    <message>
        <source>Add Keyword</source>
        <translation>Trefwoord toevoegen</translation>
    </message>
    <message>
        <source>Add Child Keyword</source>
        <translation>Onderliggend trefwoord toevoegen</translation>
    </message>
    <message>
        <source>Delete Keyword</source>
        <translation>Trefwoord verwijderen</translation>
    </message>
    <message>
        <source>Add Set</source>
        <translation>Set toevoegen</translation>
    </message>
    <message>
        <source>Remove Set</source>
        <translation>Set verwijderen</translation>
    </message>
    <message>
        <source>Export...</source>
        <translation>Exporteren...</translation>
    </message>
    <message>
        <source>Save Glintmark 2 Keywords</source>
        <translation>Trefwoorden van Glintmark 2 opslaan</translation>
    </message>
    <message>
        <source>The keywords could not be exported: %1</source>
        <translation>De trefwoorden konden niet worden geëxporteerd: %1</translation>
    </message>
    <message>
        <source>This is your own list, for keywords with a shortcut and for keyword sets. The keywords of your photos don&apos;t depend on it.</source>
        <translation>Dit is uw eigen lijst, voor trefwoorden met een sneltoets en voor trefwoordsets. De trefwoorden van uw foto’s hangen er niet van af.</translation>
    </message>
</context>
<context>
    <name>CKeywordModel</name>
    <message>
        <source>New Keyword</source>
        <translation>Nieuw trefwoord</translation>
    </message>
    <message>
        <source>The keyword &quot;%1&quot; already exists.</source>
        <translation>Er is al een trefwoord “%1”.</translation>
    </message>
    <message>
        <source>rename keyword</source>
        <translation>trefwoord hernoemen</translation>
    </message>
    <message>
        <source>keyword private state</source>
        <translation>privéstatus van trefwoord</translation>
    </message>
    <message>
        <source>keyword shortcut</source>
        <translation>sneltoets voor trefwoord</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Trefwoorden</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Sneltoets</translation>
    </message>
    <message>
        <source>Private</source>
        <translation>Privé</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Sets</translation>
    </message>
</context>
<context>
    <name>CKeywordMoveCmd</name>
    <message>
        <source>move keywords</source>
        <translation>trefwoorden verplaatsen</translation>
    </message>
    <message>
        <source>move keyword</source>
        <translation>trefwoord verplaatsen</translation>
    </message>
</context>
<context>
    <name>CKeywordRemoveCmd</name>
    <message>
        <source>remove keywords</source>
        <translation>trefwoorden verwijderen</translation>
    </message>
    <message>
        <source>remove keyword</source>
        <translation>trefwoord verwijderen</translation>
    </message>
</context>
<context>
    <name>CKeywordSetModel</name>
    <message>
        <source>add keyword sets</source>
        <translation>trefwoordsets toevoegen</translation>
    </message>
    <message>
        <source>add keyword set</source>
        <translation>trefwoordset toevoegen</translation>
    </message>
    <message>
        <source>add keywords to set</source>
        <translation>trefwoorden aan set toevoegen</translation>
    </message>
    <message>
        <source>add keyword to set</source>
        <translation>trefwoord aan set toevoegen</translation>
    </message>
    <message>
        <source>move keyword sets</source>
        <translation>trefwoordsets verplaatsen</translation>
    </message>
    <message>
        <source>move keyword set</source>
        <translation>trefwoordset verplaatsen</translation>
    </message>
    <message>
        <source>rename set</source>
        <translation>set hernoemen</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Sneltoets instellen</translation>
    </message>
    <message>
        <source>remove keyword sets</source>
        <translation>trefwoordsets verwijderen</translation>
    </message>
    <message>
        <source>Sets/Keywords</source>
        <translation>Sets/trefwoorden</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Sneltoets</translation>
    </message>
</context>
<context>
    <name>CKeywordSetsWidget</name>
    <message>
        <source>Manage...</source>
        <translation>Beheren...</translation>
    </message>
    <message>
        <source>For keywords that you often need: a click on one gives it to the selected photos. To make a set of them, click Manage...</source>
        <translation>Voor trefwoorden die u vaak nodig hebt: met een klik krijgen de geselecteerde foto’s ze. Klik op “Beheren...” om er een set van te maken.</translation>
    </message>
</context>
<context>
    <name>CKeywordsController</name>
    <message>
        <source>there are no keywords in it</source>
        <translation>er staan geen trefwoorden in</translation>
    </message>
    <message>
        <source>nested too deeply</source>
        <translation>te diep genest</translation>
    </message>
</context>
<context>
    <name>CLManager</name>
    <message>
        <source>No OpenCL platforms available</source>
        <translation>Geen OpenCL-platforms beschikbaar</translation>
    </message>
    <message>
        <source>Could not locate any OpenCL devices</source>
        <translation>Geen OpenCL-apparaten gevonden</translation>
    </message>
</context>
<context>
    <name>CLSettingsWidget</name>
    <message>
        <source>Use OpenCL</source>
        <translation>OpenCL gebruiken</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Hardwareversnelling</translation>
    </message>
    <message>
        <source>Use OpenCL to access graphics card computing resources (GPU).  Often this boosts the application&apos;s processing speed.  If you have a compatible graphics card installed, it is displayed below.&lt;br&gt;&lt;br&gt;&lt;b&gt;Important:&lt;/b&gt; You must install the latest driver for your graphics card from the manufacturer&apos;s website to use OpenCL.</source>
        <translation>Gebruik OpenCL om de rekenkracht van de grafische kaart (GPU) te benutten. Dit maakt de toepassing vaak sneller. Als er een compatibele grafische kaart is geïnstalleerd, wordt die hieronder getoond.&lt;br&gt;&lt;br&gt;&lt;b&gt;Belangrijk:&lt;/b&gt; voor OpenCL moet u het nieuwste stuurprogramma van de website van de fabrikant van uw grafische kaart installeren.</translation>
    </message>
    <message>
        <source>OpenCL is disabled because no supported GPUs were detected.  Verify that the proper drivers are installed.</source>
        <translation>OpenCL is uitgeschakeld omdat er geen ondersteunde GPU’s zijn gevonden. Controleer of de juiste stuurprogramma’s zijn geïnstalleerd.</translation>
    </message>
    <message>
        <source>Platform</source>
        <translation>Platform</translation>
    </message>
    <message>
        <source>Graphics Cards</source>
        <translation>Grafische kaarten</translation>
    </message>
    <message>
        <source>Minimum - for fast CPUs with low-end GPUs</source>
        <translation>Minimum - voor snelle CPU’s met eenvoudige GPU’s</translation>
    </message>
    <message>
        <source>Low - for systems with lower processing capabilities</source>
        <translation>Laag - voor systemen met minder rekenkracht</translation>
    </message>
    <message>
        <source>Standard - for average systems</source>
        <translation>Standaard - voor gemiddelde systemen</translation>
    </message>
    <message>
        <source>High - for high-performance systems</source>
        <translation>Hoog - voor krachtige systemen</translation>
    </message>
    <message>
        <source>OpenCL Utilization:</source>
        <translation>OpenCL-gebruik:</translation>
    </message>
    <message>
        <source>Speed test</source>
        <translation>Snelheidstest</translation>
    </message>
    <message>
        <source>You can find the best OpenCL Utilization setting for your system by running a speed test. To run the test, choose the setting you want, restart the application, and select a batch of 20-30 typical RAW images. In the Standard View, run one of the output options and make note of the processing time that displays above the Glintmark 2 toolbar when the processing is complete. Run the test with different OpenCL Utilization settings, including turning OpenCL off, and compare the results for the fastest time.</source>
        <translation>Met een snelheidstest vindt u de beste instelling van het OpenCL-gebruik voor uw systeem. Kies de gewenste instelling, start de toepassing opnieuw en selecteer een batch van 20-30 gewone RAW-afbeeldingen. Voer in de standaardweergave een van de uitvoeropties uit en noteer de verwerkingstijd die na afloop boven de werkbalk van Glintmark 2 verschijnt. Herhaal de test met andere instellingen van het OpenCL-gebruik, ook met OpenCL uitgeschakeld, en vergelijk de resultaten om de snelste tijd te vinden.</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Start de toepassing opnieuw om de wijzigingen toe te passen.</translation>
    </message>
    <message>
        <source>OpenCL is unavailable because no compatible graphics cards were detected.</source>
        <translation>OpenCL is niet beschikbaar omdat er geen compatibele grafische kaarten zijn gevonden.</translation>
    </message>
</context>
<context>
    <name>CLabelControlPropertyCell</name>
    <message>
        <source>Label: </source>
        <translation>Label: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Geen</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Geel</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Paars</translation>
    </message>
</context>
<context>
    <name>CMetadataWidget</name>
    <message>
        <source>Metadata Set</source>
        <translation>Metadataset</translation>
    </message>
    <message>
        <source>Manage...</source>
        <translation>Beheren...</translation>
    </message>
    <message>
        <source>These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose &quot;Copy Selective Image Settings&quot;, check only these fields in &quot;Main Layer: Advanced&quot; &gt; &quot;IPTC&quot;, then paste.</source>
        <translation>Deze velden gelden alleen voor %1, trefwoorden voor alle geselecteerde foto’s. Om velden naar de andere te kopiëren, kiest u “Instellingen selectief kopiëren”, vinkt u in “Hoofdlaag: geavanceerd” &gt; “IPTC” alleen deze velden aan en plakt u daarna.</translation>
    </message>
</context>
<context>
    <name>CPositionGrid</name>
    <message>
        <source>Position Grid</source>
        <translation>Positieraster</translation>
    </message>
    <message>
        <source>The Position Grid widget lets you choose one of nine positions.</source>
        <translation>Met het positieraster kiest u een van negen posities.</translation>
    </message>
    <message>
        <source>Top left</source>
        <translation>Linksboven</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Boven</translation>
    </message>
    <message>
        <source>Top right</source>
        <translation>Rechtsboven</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Links</translation>
    </message>
    <message>
        <source>Center</source>
        <translation>Midden</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Rechts</translation>
    </message>
    <message>
        <source>Bottom left</source>
        <translation>Linksonder</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Onder</translation>
    </message>
    <message>
        <source>Bottom right</source>
        <translation>Rechtsonder</translation>
    </message>
</context>
<context>
    <name>CPresetRemoveCmd</name>
    <message>
        <source>remove preset</source>
        <translation>voorinstelling verwijderen</translation>
    </message>
    <message>
        <source>remove presets</source>
        <translation>voorinstellingen verwijderen</translation>
    </message>
</context>
<context>
    <name>CPresetsController</name>
    <message>
        <source>Please type a name.</source>
        <translation>Typ een naam.</translation>
    </message>
    <message>
        <source>A name can&apos;t begin with a dot or contain any of these characters: %1</source>
        <translation>Een naam mag niet met een punt beginnen en geen van deze tekens bevatten: %1</translation>
    </message>
    <message>
        <source>This name is too long.</source>
        <translation>Deze naam is te lang.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>“%1” bestaat al.</translation>
    </message>
    <message>
        <source>Untitled Folder</source>
        <translation>Naamloze map</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Naamloos</translation>
    </message>
</context>
<context>
    <name>CPresetsDataModel</name>
    <message>
        <source>&quot;%1&quot; can&apos;t be renamed.</source>
        <translation>“%1” kan niet worden hernoemd.</translation>
    </message>
    <message>
        <source>Show</source>
        <translation>Tonen</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Naam</translation>
    </message>
    <message>
        <source>Show in My Favorites presets Menu</source>
        <translation>Tonen in voorinstellingenmenu Favorieten</translation>
    </message>
    <message>
        <source>To make a preset, edit a photo. Then click + in the Presets panel.</source>
        <translation>Bewerk een foto om een voorinstelling te maken. Klik daarna op + in het paneel Voorinstellingen.</translation>
    </message>
</context>
<context>
    <name>CPresetsMoveCmd</name>
    <message>
        <source>move preset</source>
        <translation>voorinstelling verplaatsen</translation>
    </message>
    <message>
        <source>move presets</source>
        <translation>voorinstellingen verplaatsen</translation>
    </message>
</context>
<context>
    <name>CPresetsWidget</name>
    <message>
        <source>My Favorites</source>
        <translation>Favorieten</translation>
    </message>
    <message>
        <source>Add Preset</source>
        <translation>Voorinstelling toevoegen</translation>
    </message>
    <message>
        <source>Add Folder</source>
        <translation>Map toevoegen</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Verwijderen</translation>
    </message>
    <message>
        <source>View preset settings</source>
        <translation>Instellingen van voorinstelling bekijken</translation>
    </message>
    <message>
        <source>Allows you to delete and organize presets by creating folders.</source>
        <translation>Hiermee kunt u voorinstellingen verwijderen en in mappen ordenen.</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Gereed</translation>
    </message>
    <message>
        <source>Manage</source>
        <translation>Beheren</translation>
    </message>
    <message>
        <source>Untitled</source>
        <translation>Naamloos</translation>
    </message>
    <message>
        <source>The preset could not be saved.</source>
        <translation>De voorinstelling kon niet worden opgeslagen.</translation>
    </message>
</context>
<context>
    <name>CRGBStatusWidget</name>
    <message>
        <source>Color under the pointer. Click to choose how it is shown.</source>
        <translation>Kleur onder de aanwijzer. Klik om te kiezen hoe deze wordt getoond.</translation>
    </message>
    <message>
        <source>Display Format</source>
        <translation>Weergave-indeling</translation>
    </message>
    <message>
        <source>8-bit</source>
        <translation>8-bits</translation>
    </message>
    <message>
        <source>16-bit</source>
        <translation>16-bits</translation>
    </message>
    <message>
        <source>Percent</source>
        <translation>Procent</translation>
    </message>
    <message>
        <source>Sample Size</source>
        <translation>Monstergrootte</translation>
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
        <translation>Lineair (1,0)</translation>
    </message>
    <message>
        <source>sRGB (~2.2)</source>
        <translation>sRGB (~2,2)</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Bron</translation>
    </message>
    <message>
        <source>Camera Space</source>
        <translation>Cameraruimte</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Werkruimte</translation>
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
        <translation>Met %1 ster(ren) waarderen</translation>
    </message>
</context>
<context>
    <name>CRegionDataModel</name>
    <message>
        <source>Name</source>
        <translation>Naam</translation>
    </message>
</context>
<context>
    <name>CRegionManager</name>
    <message>
        <source>Main Layer</source>
        <translation>Hoofdlaag</translation>
    </message>
    <message>
        <source>Move layer</source>
        <translation>Laag verplaatsen</translation>
    </message>
    <message>
        <source>Move region</source>
        <translation>Gebied verplaatsen</translation>
    </message>
    <message>
        <source>Too Many Layers</source>
        <translation>Te veel lagen</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of layers allowed.</source>
        <translation>U hebt het maximale aantal lagen bereikt.</translation>
    </message>
    <message>
        <source>New Layer: %1</source>
        <translation>Nieuwe laag: %1</translation>
    </message>
    <message>
        <source>Layer added: %1</source>
        <translation>Laag toegevoegd: %1</translation>
    </message>
    <message>
        <source> Copy</source>
        <translation> kopie</translation>
    </message>
    <message>
        <source>Duplicate %1</source>
        <translation>%1 dupliceren</translation>
    </message>
    <message>
        <source>Delete Layer: %1</source>
        <translation>Laag verwijderen: %1</translation>
    </message>
    <message>
        <source>Delete Region: %1</source>
        <translation>Gebied verwijderen: %1</translation>
    </message>
    <message>
        <source>Invert Layer: %1</source>
        <translation>Laag omkeren: %1</translation>
    </message>
    <message>
        <source>Change Layer Name: %1</source>
        <translation>Laagnaam wijzigen: %1</translation>
    </message>
    <message>
        <source>Enable Layer: %1</source>
        <translation>Laag inschakelen: %1</translation>
    </message>
    <message>
        <source>Disable Layer: %1</source>
        <translation>Laag uitschakelen: %1</translation>
    </message>
    <message>
        <source>Change Region Name: %1</source>
        <translation>Gebiedsnaam wijzigen: %1</translation>
    </message>
    <message>
        <source>Enable Region: %1</source>
        <translation>Gebied inschakelen: %1</translation>
    </message>
    <message>
        <source>Disable Region: %1</source>
        <translation>Gebied uitschakelen: %1</translation>
    </message>
    <message>
        <source>Select Layer: %1</source>
        <translation>Laag selecteren: %1</translation>
    </message>
</context>
<context>
    <name>CRegionManagerView</name>
    <message>
        <source>Layers</source>
        <translation>Lagen</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Voeg eerst een aanpassings- of retoucheer-/kloonlaag toe.</translation>
    </message>
    <message>
        <source>Add Layer</source>
        <translation>Laag toevoegen</translation>
    </message>
    <message>
        <source>Adjust</source>
        <translation>Aanpassen</translation>
    </message>
    <message>
        <source>Add Heal/Clone Layer</source>
        <translation>Retoucheer-/kloonlaag toevoegen</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Retoucheren/klonen</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Dupliceren</translation>
    </message>
    <message>
        <source>Invert Layer</source>
        <translation>Laag omkeren</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Verwijderen</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Verschuiven</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Cirkel</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Veelhoek</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Curve</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Penseel</translation>
    </message>
    <message>
        <source>To adjust the photo, choose another layer.</source>
        <translation>Kies een andere laag om de foto aan te passen.</translation>
    </message>
</context>
<context>
    <name>CSelectiveColorWidget</name>
    <message>
        <source>Choose the color to change</source>
        <translation>Kies de kleur die u wilt wijzigen</translation>
    </message>
    <message>
        <source>Pick the color to change from the photo</source>
        <translation>Neem de te wijzigen kleur over uit de foto</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Kleurtoon</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Verzadiging</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminantie</translation>
    </message>
    <message>
        <source>Range</source>
        <translation>Bereik</translation>
    </message>
    <message>
        <source>Distance</source>
        <translation>Afstand</translation>
    </message>
    <message>
        <source>Sat. Falloff</source>
        <translation>Verz.verloop</translation>
    </message>
    <message>
        <source>Val. Falloff</source>
        <translation>Waardeverloop</translation>
    </message>
    <message>
        <source>Show Mask</source>
        <translation>Masker tonen</translation>
    </message>
    <message>
        <source>Reds</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Yellows</source>
        <translation>Geel</translation>
    </message>
    <message>
        <source>Greens</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Cyans</source>
        <translation>Cyaan</translation>
    </message>
    <message>
        <source>Blues</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>Magentas</source>
        <translation>Magenta</translation>
    </message>
    <message>
        <source>Custom Color %1</source>
        <translation>Aangepaste kleur %1</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryModel</name>
    <message>
        <source>Initial Settings</source>
        <translation>Begininstellingen</translation>
    </message>
</context>
<context>
    <name>CSettingsHistoryWidget</name>
    <message>
        <source>History</source>
        <translation>Geschiedenis</translation>
    </message>
    <message>
        <source>Revert History</source>
        <translation>Geschiedenis terugzetten</translation>
    </message>
</context>
<context>
    <name>CSettingsLayersWidget</name>
    <message>
        <source>Adjustment Layers</source>
        <translation>Aanpassingslagen</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeController</name>
    <message>
        <source>Channel Curves</source>
        <translation>Kanaalcurven</translation>
    </message>
    <message>
        <source>Curve adjustment for RGB, Red, Green, and Blue</source>
        <translation>Curveaanpassing voor RGB, rood, groen en blauw</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Curvepunten</translation>
    </message>
    <message>
        <source>Heal/Clone</source>
        <translation>Retoucheren/klonen</translation>
    </message>
    <message>
        <source>All</source>
        <translation>Alles</translation>
    </message>
    <message>
        <source>Current</source>
        <translation>Huidige</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Geen</translation>
    </message>
    <message>
        <source>On</source>
        <translation>Aan</translation>
    </message>
    <message>
        <source>Off</source>
        <translation>Uit</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeDialog</name>
    <message>
        <source>All</source>
        <translation>Alles</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Geen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Voorinstelling opslaan</translation>
    </message>
    <message>
        <source>Select Settings</source>
        <translation>Instellingen selecteren</translation>
    </message>
    <message>
        <source>Name:</source>
        <translation>Naam:</translation>
    </message>
    <message>
        <source>Main Layer: Basic</source>
        <translation>Hoofdlaag: basis</translation>
    </message>
    <message>
        <source>Main Layer: Advanced</source>
        <translation>Hoofdlaag: geavanceerd</translation>
    </message>
    <message>
        <source>Select all Settings</source>
        <translation>Alle instellingen selecteren</translation>
    </message>
    <message>
        <source>Select no Settings</source>
        <translation>Geen instellingen selecteren</translation>
    </message>
    <message>
        <source>View Preset</source>
        <translation>Voorinstelling bekijken</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Kopieerset</translation>
    </message>
    <message>
        <source>A name can&apos;t be empty, begin with a dot, or contain any of these characters: %1</source>
        <translation>Een naam mag niet leeg zijn, niet met een punt beginnen en geen van deze tekens bevatten: %1</translation>
    </message>
</context>
<context>
    <name>CSettingsTreeModel</name>
    <message>
        <source>Value</source>
        <translation>Waarde</translation>
    </message>
    <message>
        <source>Setting</source>
        <translation>Instelling</translation>
    </message>
</context>
<context>
    <name>CShapeRegionItem</name>
    <message>
        <source>Move Point</source>
        <translation>Punt verplaatsen</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Punt toevoegen</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Kloonbron verplaatsen</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Gebied verplaatsen</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Doezelrand wijzigen</translation>
    </message>
    <message>
        <source>Delete Point</source>
        <translation>Punt verwijderen</translation>
    </message>
</context>
<context>
    <name>CShortcutWidget</name>
    <message>
        <source>Accept</source>
        <translation>Accepteren</translation>
    </message>
    <message>
        <source>No shortcut</source>
        <translation>Geen sneltoets</translation>
    </message>
</context>
<context>
    <name>CSimpleSearchWidget</name>
    <message>
        <source>Search</source>
        <translation>Zoeken</translation>
    </message>
    <message>
        <source>Finds photos in all catalogs by name, keyword, place or camera</source>
        <translation>Vindt foto’s in alle catalogi op naam, trefwoord, locatie of camera</translation>
    </message>
    <message>
        <source>End the search</source>
        <translation>Zoeken beëindigen</translation>
    </message>
</context>
<context>
    <name>CSlideshowController</name>
    <message>
        <source>Glintmark 2 Slideshow</source>
        <translation>Diavoorstelling van Glintmark 2</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettings</name>
    <message>
        <source>Slideshow</source>
        <translation>Diavoorstelling</translation>
    </message>
</context>
<context>
    <name>CSlideshowSettingsView</name>
    <message>
        <source>Playback</source>
        <translation>Afspelen</translation>
    </message>
    <message>
        <source>Layout</source>
        <translation>Lay-out</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titel</translation>
    </message>
    <message>
        <source>EXIF</source>
        <translation>EXIF</translation>
    </message>
    <message>
        <source>Color Well. Select an adjustment color.</source>
        <translation>Kleurvak. Selecteer een aanpassingskleur.</translation>
    </message>
    <message>
        <source>The Color Well lets you choose an adjustment color.</source>
        <translation>Met het kleurvak kiest u een aanpassingskleur.</translation>
    </message>
    <message>
        <source>Font</source>
        <translation>Lettertype</translation>
    </message>
    <message>
        <source>Auto Advance</source>
        <translation>Automatisch verder</translation>
    </message>
    <message>
        <source>Duration</source>
        <translation>Duur</translation>
    </message>
    <message>
        <source>Frame</source>
        <translation>Kader</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breedte</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hoogte</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Achtergrond</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Links</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Rechts</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Boven</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Onder</translation>
    </message>
    <message>
        <source>Show Guides</source>
        <translation>Hulplijnen tonen</translation>
    </message>
    <message>
        <source>Inset</source>
        <translation>In de foto</translation>
    </message>
    <message>
        <source>Position</source>
        <translation>Positie</translation>
    </message>
    <message>
        <source>Add metadata fields</source>
        <translation>Metadatavelden toevoegen</translation>
    </message>
    <message>
        <source>Remove the selected fields</source>
        <translation>Geselecteerde velden verwijderen</translation>
    </message>
    <message>
        <source>Full Screen</source>
        <translation>Volledig scherm</translation>
    </message>
    <message>
        <source>Play</source>
        <translation>Afspelen</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Stoppen</translation>
    </message>
</context>
<context>
    <name>CTagControlPropertyCell</name>
    <message>
        <source>Clear Flag</source>
        <translation>Vlag wissen</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Markeren als keuze</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Markeren als afgekeurd</translation>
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
        <translation>Import- &amp;&amp; cache-instellingen</translation>
    </message>
    <message>
        <source>Create Previews during Importing and File System Browsing</source>
        <translation>Voorbeelden maken bij importeren en bladeren in het bestandssysteem</translation>
    </message>
    <message>
        <source>&lt;b&gt;Notice:&lt;/b&gt; Some RAW files from Panasonic cameras and some TIFF files may not contain an embedded thumbnail or preview. If you disable Previews, &lt;u&gt;no thumbnails&lt;/u&gt; will display for these images.</source>
        <translation>&lt;b&gt;Let op:&lt;/b&gt; sommige RAW-bestanden van Panasonic-camera’s en sommige TIFF-bestanden bevatten geen ingesloten miniatuur of voorbeeld. Als u voorbeelden uitschakelt, worden voor deze afbeeldingen &lt;u&gt;geen miniaturen&lt;/u&gt; getoond.</translation>
    </message>
    <message>
        <source>Uncheck to turn off the automatic generation of thumbnails and previews when you import and scan files. 
Note: When this setting is unchecked, you might not be able to view off-line files.</source>
        <translation>Schakel dit uit om bij het importeren en scannen van bestanden niet automatisch miniaturen en voorbeelden te maken. 
Let op: als deze instelling is uitgeschakeld, kunt u offlinebestanden mogelijk niet bekijken.</translation>
    </message>
    <message>
        <source>Check Cache Size every</source>
        <translation>Cachegrootte controleren elke</translation>
    </message>
    <message>
        <source>sessions</source>
        <translation>sessies</translation>
    </message>
    <message>
        <source>How often do you want Glintmark 2 to check and reset the cache size?</source>
        <translation>Hoe vaak moet Glintmark 2 de cachegrootte controleren en herstellen?</translation>
    </message>
    <message>
        <source>Days</source>
        <translation>Dagen</translation>
    </message>
    <message>
        <source>Weeks</source>
        <translation>Weken</translation>
    </message>
    <message>
        <source>Months</source>
        <translation>Maanden</translation>
    </message>
    <message>
        <source>Remove cached items not viewed in the last</source>
        <translation>Cache-items verwijderen die niet zijn bekeken in de laatste</translation>
    </message>
    <message>
        <source>When checking the cache size, always remove items older than this.  (Set to zero to disable.)</source>
        <translation>Bij het controleren van de cachegrootte altijd items verwijderen die ouder zijn. (Stel in op nul om dit uit te schakelen.)</translation>
    </message>
    <message>
        <source>Target Cache Size</source>
        <translation>Gewenste cachegrootte</translation>
    </message>
    <message>
        <source>MB</source>
        <translation>MB</translation>
    </message>
    <message>
        <source>Keep the cache size below this amount. (Set to zero to empty the cache.)</source>
        <translation>Houd de cache kleiner dan deze waarde. (Stel in op nul om de cache te legen.)</translation>
    </message>
    <message>
        <source>Current cache size: %1 MB with %2 MB available</source>
        <translation>Huidige cachegrootte: %1 MB, %2 MB beschikbaar</translation>
    </message>
</context>
<context>
    <name>CameraProfilingWidget</name>
    <message>
        <source>Enable Equalizer</source>
        <translation>Equalizer inschakelen</translation>
    </message>
    <message>
        <source>RAW Exp.</source>
        <translation>RAW-bel.</translation>
    </message>
    <message>
        <source>Generated Profiles</source>
        <translation>Gegenereerde profielen</translation>
    </message>
    <message>
        <source>Disable Equalizer</source>
        <translation>Equalizer uitschakelen</translation>
    </message>
    <message>
        <source>RAW Exposure</source>
        <translation>RAW-belichting</translation>
    </message>
    <message>
        <source>Enable Input Profile</source>
        <translation>Invoerprofiel inschakelen</translation>
    </message>
    <message>
        <source>Disable Input Profile</source>
        <translation>Invoerprofiel uitschakelen</translation>
    </message>
    <message>
        <source>Input Profile</source>
        <translation>Invoerprofiel</translation>
    </message>
    <message>
        <source>Input Profile: %1</source>
        <translation>Invoerprofiel: %1</translation>
    </message>
    <message>
        <source>Color Chart</source>
        <translation>Kleurenkaart</translation>
    </message>
    <message>
        <source>The color chart in the photo</source>
        <translation>De kleurenkaart op de foto</translation>
    </message>
    <message>
        <source>Create Profile</source>
        <translation>Profiel maken</translation>
    </message>
    <message>
        <source>Save Profile Image</source>
        <translation>Profielbeeld opslaan</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Camera Profiling</source>
        <translation>Cameraprofielen</translation>
    </message>
    <message>
        <source>Measuring...</source>
        <translation>Bezig met meten...</translation>
    </message>
    <message>
        <source>Saved to: %1</source>
        <translation>Opgeslagen in: %1</translation>
    </message>
</context>
<context>
    <name>CaptionEditDialog</name>
    <message>
        <source>Caption</source>
        <translation>Bijschrift</translation>
    </message>
    <message>
        <source>Enter a caption</source>
        <translation>Voer een bijschrift in</translation>
    </message>
</context>
<context>
    <name>CatalogCommand</name>
    <message>
        <source>%1 belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>%1 hoort bij een catalogus. Verplaats de foto in het paneel Catalogi.</translation>
    </message>
    <message>
        <source>%1 is also in the catalog &quot;%2&quot;, which would lose it. Rename or move the whole folder in &quot;File System&quot; instead: both catalogs follow.</source>
        <translation>%1 staat ook in de catalogus “%2”, die de foto zou verliezen. Wijzig in plaats daarvan onder “Bestandssysteem” de naam van de hele map, of verplaats die daar: beide catalogi volgen.</translation>
    </message>
    <message>
        <source>Error Deleting files</source>
        <translation>Fout bij verwijderen van bestanden</translation>
    </message>
    <message>
        <source>Error undoing the deletion of files</source>
        <translation>Fout bij het ongedaan maken van het verwijderen van bestanden</translation>
    </message>
    <message>
        <source>These stay, as a program uses them, their name is taken or can&apos;t be read, or the other disk can&apos;t take them:</source>
        <translation>Dit blijft staan, omdat een programma het gebruikt, de naam al bezet of onleesbaar is, of de andere schijf het niet kan opnemen:</translation>
    </message>
</context>
<context>
    <name>CatalogPathRemapDialog</name>
    <message>
        <source>Set Movable Catalog Paths</source>
        <translation>Verplaatsbare cataloguspaden instellen</translation>
    </message>
    <message>
        <source>Add</source>
        <translation>Toevoegen</translation>
    </message>
    <message>
        <source>Add descriptive text to identify the images stored here.</source>
        <translation>Voeg een beschrijving toe om de hier bewaarde afbeeldingen te herkennen.</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Instellen...</translation>
    </message>
    <message>
        <source>Browse</source>
        <translation>Bladeren</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Wissen</translation>
    </message>
    <message>
        <source>Clear Local Path; use Catalog Path instead</source>
        <translation>Lokaal pad wissen; cataloguspad gebruiken</translation>
    </message>
    <message>
        <source>(No Note Set)</source>
        <translation>(Geen notitie)</translation>
    </message>
    <message>
        <source>Add Note</source>
        <translation>Notitie toevoegen</translation>
    </message>
    <message>
        <source>Edit Note</source>
        <translation>Notitie bewerken</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogus</translation>
    </message>
    <message>
        <source>Local</source>
        <translation>Lokaal</translation>
    </message>
    <message>
        <source>Edit Description</source>
        <translation>Beschrijving bewerken</translation>
    </message>
    <message>
        <source>Enter a description for this path.</source>
        <translation>Voer een beschrijving voor dit pad in.</translation>
    </message>
    <message>
        <source>Select a local directory</source>
        <translation>Selecteer een lokale map</translation>
    </message>
    <message>
        <source>The catalog can&apos;t be changed.</source>
        <translation>De catalogus kan niet worden gewijzigd.</translation>
    </message>
    <message>
        <source>This folder is inside the catalog and moves with it: %1</source>
        <translation>Deze map ligt in de catalogus en gaat overal met de catalogus mee: %1</translation>
    </message>
    <message>
        <source>The movable paths were saved in the catalog, but this computer&apos;s folders could not be saved.</source>
        <translation>De catalogus kent zijn verplaatsbare paden, maar de mappen van deze computer konden niet worden opgeslagen.</translation>
    </message>
    <message>
        <source>Missing: %1</source>
        <translation>Ontbreekt: %1</translation>
    </message>
    <message>
        <source>Another Folder...</source>
        <translation>Andere map...</translation>
    </message>
    <message>
        <source>Where is &quot;%1&quot; now?</source>
        <translation>Waar is “%1” nu?</translation>
    </message>
    <message>
        <source>&lt;center&gt;&lt;b&gt;No Movable Catalog Paths Set&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;A Movable Catalog Path tells the catalog where a folder is now: after it was renamed or moved, or on another computer.&lt;/p&gt;
&lt;p&gt;Click the &apos;Add&apos; button, and choose the missing folder.&lt;/p&gt;</source>
        <translation>&lt;center&gt;&lt;b&gt;Geen verplaatsbare cataloguspaden ingesteld&lt;/b&gt;&lt;/center&gt;
&lt;p&gt;Een verplaatsbaar cataloguspad vertelt de catalogus waar een map nu staat: nadat die een andere naam of plaats heeft gekregen, of op een andere computer.&lt;/p&gt;
&lt;p&gt;Klik op de knop “Toevoegen” en kies de ontbrekende map.&lt;/p&gt;</translation>
    </message>
</context>
<context>
    <name>CatalogsDWidget</name>
    <message>
        <source>Catalogs</source>
        <translation>Catalogi</translation>
    </message>
</context>
<context>
    <name>CheckControl</name>
    <message>
        <source>%1: On</source>
        <translation>%1: aan</translation>
    </message>
    <message>
        <source>%1: Off</source>
        <translation>%1: uit</translation>
    </message>
</context>
<context>
    <name>CheckForUpdate</name>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Voor dit exemplaar van Glintmark 2 is geen updateserver ingesteld.</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Verbinding maken met de server. Een ogenblik geduld...</translation>
    </message>
    <message>
        <source>Unable to connect to the server. Please try again later.</source>
        <translation>Kan geen verbinding maken met de server. Probeer het later opnieuw.</translation>
    </message>
    <message>
        <source>You have the latest version</source>
        <translation>U hebt de nieuwste versie</translation>
    </message>
</context>
<context>
    <name>CheckForUpdatesDialog</name>
    <message>
        <source>Check for Updates</source>
        <translation>Zoeken naar updates</translation>
    </message>
    <message>
        <source>Connecting to the server. Please wait...</source>
        <translation>Verbinding maken met de server. Een ogenblik geduld...</translation>
    </message>
</context>
<context>
    <name>CircleCloneContextView</name>
    <message>
        <source>Clone</source>
        <translation>Klonen</translation>
    </message>
    <message>
        <source>Heal</source>
        <translation>Retoucheren</translation>
    </message>
    <message>
        <source>Mode</source>
        <translation>Modus</translation>
    </message>
    <message>
        <source>Change mode to %1 </source>
        <translation>Modus wijzigen in %1 </translation>
    </message>
</context>
<context>
    <name>CircleContextView</name>
    <message>
        <source>Feather</source>
        <translation>Doezelrand</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Grootte</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Doezelrand wijzigen</translation>
    </message>
    <message>
        <source>Resize Circle</source>
        <translation>Cirkelgrootte wijzigen</translation>
    </message>
</context>
<context>
    <name>CircularRegionItem</name>
    <message>
        <source>Resize Circle</source>
        <translation>Cirkelgrootte wijzigen</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Doezelrand wijzigen</translation>
    </message>
    <message>
        <source>Move Clone Source</source>
        <translation>Kloonbron verplaatsen</translation>
    </message>
    <message>
        <source>Move Region</source>
        <translation>Gebied verplaatsen</translation>
    </message>
</context>
<context>
    <name>Color</name>
    <message>
        <source>Color</source>
        <translation>Kleur</translation>
    </message>
    <message>
        <source>Saturation of the duller colors</source>
        <translation>Verzadiging van de fletsere kleuren</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Levendigheid</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Verzadiging</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Kleurtoon</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>Work in HSL instead of HSV</source>
        <translation>In HSL werken in plaats van HSV</translation>
    </message>
    <message>
        <source>Keep Lightness</source>
        <translation>Lichtheid behouden</translation>
    </message>
</context>
<context>
    <name>ColorManagement</name>
    <message>
        <source>Color Management</source>
        <translation>Kleurbeheer</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>ICC-profiel</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>Geen - lineair</translation>
    </message>
</context>
<context>
    <name>ColorPreferencesWidget</name>
    <message>
        <source>Monitor Profile</source>
        <translation>Monitorprofiel</translation>
    </message>
    <message>
        <source>System Default</source>
        <translation>Systeemstandaard</translation>
    </message>
    <message>
        <source>Use the system default monitor profile.</source>
        <translation>Het standaardmonitorprofiel van het systeem gebruiken.</translation>
    </message>
    <message>
        <source>Currently selected monitor profile</source>
        <translation>Momenteel geselecteerd monitorprofiel</translation>
    </message>
    <message>
        <source>File Handling</source>
        <translation>Bestandsverwerking</translation>
    </message>
    <message>
        <source>Default JPEG Profile</source>
        <translation>Standaard-JPEG-profiel</translation>
    </message>
    <message>
        <source>This profile is applied if a JPEG file has no embedded profile.</source>
        <translation>Dit profiel wordt toegepast als een JPEG-bestand geen ingesloten profiel heeft.</translation>
    </message>
    <message>
        <source>Default TIFF Profile</source>
        <translation>Standaard-TIFF-profiel</translation>
    </message>
    <message>
        <source>This profile is applied if a TIFF file has no embedded profile.</source>
        <translation>Dit profiel wordt toegepast als een TIFF-bestand geen ingesloten profiel heeft.</translation>
    </message>
    <message>
        <source>Choose a default JPEG profile</source>
        <translation>Kies een standaard-JPEG-profiel</translation>
    </message>
    <message>
        <source>Choose a default TIFF profile</source>
        <translation>Kies een standaard-TIFF-profiel</translation>
    </message>
    <message>
        <source>A default profile is applied when a TIFF or JPEG image does not contain an embedded color profile. Generally, when a file does not include an embedded color profile, it was edited in a color space close to sRGB. Note that this is not the Working Space to be used for JPEG or TIFF images.</source>
        <translation>Een standaardprofiel wordt toegepast als een TIFF- of JPEG-afbeelding geen ingesloten kleurprofiel bevat. Zo’n bestand is meestal bewerkt in een kleurruimte die dicht bij sRGB ligt. Dit is niet de werkruimte die voor JPEG- of TIFF-afbeeldingen wordt gebruikt.</translation>
    </message>
    <message>
        <source>Select a profile</source>
        <translation>Selecteer een profiel</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>Choose a monitor profile</source>
        <translation>Kies een monitorprofiel</translation>
    </message>
    <message>
        <source>Monitor Profile (*.*)</source>
        <translation>Monitorprofiel (*.*)</translation>
    </message>
    <message>
        <source>Not a valid monitor profile.</source>
        <translation>Geen geldig monitorprofiel.</translation>
    </message>
    <message>
        <source>Profile (*.*)</source>
        <translation>Profiel (*.*)</translation>
    </message>
    <message>
        <source>Not a valid input profile.</source>
        <translation>Geen geldig invoerprofiel.</translation>
    </message>
</context>
<context>
    <name>ColorStatusWidget</name>
    <message>
        <source>Soft Proofing</source>
        <translation>Softproof</translation>
    </message>
    <message>
        <source>Toggle Multi-Image View</source>
        <translation>Meerdere afbeeldingen aan/uit</translation>
    </message>
    <message>
        <source>Lock Position and Zoom</source>
        <translation>Positie en zoom vergrendelen</translation>
    </message>
    <message>
        <source>Toggle Clipping Warning</source>
        <translation>Clippingwaarschuwing aan/uit</translation>
    </message>
</context>
<context>
    <name>Commander</name>
    <message>
        <source>Paste Image Settings</source>
        <translation>Instellingen plakken</translation>
    </message>
</context>
<context>
    <name>ContactFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Kolommen</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Rijen</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Tussenruimte</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Bijschrift</translation>
    </message>
    <message>
        <source>Text size</source>
        <translation>Tekstgrootte</translation>
    </message>
</context>
<context>
    <name>ContainerChangeCommand</name>
    <message>
        <source>Change Container</source>
        <translation>Map wijzigen</translation>
    </message>
</context>
<context>
    <name>ContainerTree</name>
    <message>
        <source>Moves the files on the disk to &quot;%1&quot;.</source>
        <translation>Verplaatst de bestanden op de schijf naar “%1”.</translation>
    </message>
    <message>
        <source>Copies the files on the disk to &quot;%1&quot;.</source>
        <translation>Kopieert de bestanden op de schijf naar “%1”.</translation>
    </message>
    <message>
        <source>Moves the folder on the disk to &quot;%1&quot;.</source>
        <translation>Verplaatst de map op de schijf naar “%1”.</translation>
    </message>
</context>
<context>
    <name>CopyMoveDBCommand</name>
    <message>
        <source>Copy/Move items in database.</source>
        <translation>Items in database kopiëren/verplaatsen.</translation>
    </message>
</context>
<context>
    <name>CopySetData</name>
    <message>
        <source>Copy Set: %1</source>
        <translation>Kopieerset: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataController</name>
    <message>
        <source>The shortcut was not set.</source>
        <translation>De sneltoets is niet ingesteld.</translation>
    </message>
    <message>
        <source>The shortcut %1 is being used by %2</source>
        <translation>De sneltoets %1 wordt gebruikt door %2</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Kopieersets</translation>
    </message>
    <message>
        <source>These copy sets could not be saved: %1</source>
        <translation>Deze kopieersets konden niet worden opgeslagen: %1</translation>
    </message>
</context>
<context>
    <name>CopySetDataModel</name>
    <message>
        <source>Name</source>
        <translation>Naam</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Sneltoets</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Bestaande sneltoets vervangen?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Deze sneltoets is al toegewezen aan %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Vervangen</translation>
    </message>
</context>
<context>
    <name>CopySetPreferencesWidget</name>
    <message>
        <source>Copy Sets</source>
        <translation>Kopieersets</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Nieuw toevoegen...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Huidige bewerken...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Huidige verwijderen</translation>
    </message>
    <message>
        <source>Copy Set</source>
        <translation>Kopieerset</translation>
    </message>
</context>
<context>
    <name>Crop</name>
    <message>
        <source>Rotation and Crop</source>
        <translation>Rotatie en uitsnede</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Hoek</translation>
    </message>
    <message>
        <source>°</source>
        <translation>°</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Rechtzetten</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Spiegelen</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Bijsnijden</translation>
    </message>
    <message>
        <source>Adjust Crop</source>
        <translation>Uitsnede aanpassen</translation>
    </message>
</context>
<context>
    <name>CropEditDialog</name>
    <message>
        <source>aspect</source>
        <translation>verhouding</translation>
    </message>
    <message>
        <source>pixels</source>
        <translation>pixels</translation>
    </message>
    <message>
        <source>Crop Size</source>
        <translation>Uitsnedeformaat</translation>
    </message>
    <message>
        <source>The name used for this Crop Preset.</source>
        <translation>De naam van deze uitsnedevoorinstelling.</translation>
    </message>
    <message>
        <source>The width and height are represented as an aspect ratio</source>
        <translation>De breedte en hoogte gelden als verhouding</translation>
    </message>
    <message>
        <source>The width and height are specified as exact pixel sizes</source>
        <translation>De breedte en hoogte gelden als exacte pixelmaten</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Naam</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breedte</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hoogte</translation>
    </message>
</context>
<context>
    <name>CropPreferencesWidget</name>
    <message>
        <source>Crop Tool</source>
        <translation>Bijsnijden</translation>
    </message>
    <message>
        <source>Opacity of cropped-out area</source>
        <translation>Dekking van weggesneden gebied</translation>
    </message>
    <message>
        <source>Grid sections</source>
        <translation>Rastervakken</translation>
    </message>
    <message>
        <source>Show frame</source>
        <translation>Kader tonen</translation>
    </message>
    <message>
        <source>Show grid</source>
        <translation>Raster tonen</translation>
    </message>
    <message>
        <source>Show Crop dimensions</source>
        <translation>Afmetingen van uitsnede tonen</translation>
    </message>
    <message>
        <source>Always</source>
        <translation>Altijd</translation>
    </message>
    <message>
        <source>Never</source>
        <translation>Nooit</translation>
    </message>
    <message>
        <source>Dragging</source>
        <translation>Bij slepen</translation>
    </message>
    <message>
        <source>Crop Sizes</source>
        <translation>Uitsnedeformaten</translation>
    </message>
    <message>
        <source>Add New...</source>
        <translation>Nieuw toevoegen...</translation>
    </message>
    <message>
        <source>Edit Current...</source>
        <translation>Huidige bewerken...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Huidige verwijderen</translation>
    </message>
    <message>
        <source>The crop sizes could not be saved.</source>
        <translation>De uitsnedeformaten konden niet worden opgeslagen.</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Enable Crop</source>
        <translation>Bijsnijden inschakelen</translation>
    </message>
    <message>
        <source>Lock height and width aspect ratio</source>
        <translation>Verhouding van hoogte en breedte vergrendelen</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Bijsnijden</translation>
    </message>
    <message>
        <source>Fit</source>
        <translation>Passend</translation>
    </message>
    <message>
        <source>Fit the crop to the maximum size</source>
        <translation>De uitsnede zo groot mogelijk maken</translation>
    </message>
    <message>
        <source>Add the current crop as a preset</source>
        <translation>De huidige uitsnede als voorinstelling toevoegen</translation>
    </message>
    <message>
        <source>Switch height and width</source>
        <translation>Hoogte en breedte verwisselen</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Gereed</translation>
    </message>
    <message>
        <source>Select a crop preset</source>
        <translation>Selecteer een uitsnedevoorinstelling</translation>
    </message>
    <message>
        <source>Crop mode</source>
        <translation>Uitsnedemodus</translation>
    </message>
    <message>
        <source>Aspect</source>
        <translation>Verhouding</translation>
    </message>
    <message>
        <source>Pixels</source>
        <translation>Pixels</translation>
    </message>
    <message>
        <source>Set crop width</source>
        <translation>Breedte van uitsnede instellen</translation>
    </message>
    <message>
        <source>Set crop height</source>
        <translation>Hoogte van uitsnede instellen</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Aangepast</translation>
    </message>
    <message>
        <source>Enable/Disable Crop</source>
        <translation>Bijsnijden in-/uitschakelen</translation>
    </message>
    <message>
        <source>Swap Crop Dimensions</source>
        <translation>Afmetingen van uitsnede verwisselen</translation>
    </message>
    <message>
        <source>Adjust Crop Units</source>
        <translation>Eenheden van uitsnede aanpassen</translation>
    </message>
    <message>
        <source>Lock/Unlock Aspect</source>
        <translation>Verhouding vergrendelen/ontgrendelen</translation>
    </message>
    <message>
        <source>Crop Preset Name</source>
        <translation>Naam van uitsnedevoorinstelling</translation>
    </message>
    <message>
        <source>Enter a name for the crop preset</source>
        <translation>Voer een naam voor de uitsnedevoorinstelling in</translation>
    </message>
    <message>
        <source>That name is already in the list. Please enter a different name.</source>
        <translation>Die naam staat al in de lijst. Voer een andere naam in.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain a semicolon.</source>
        <translation>Een naam mag geen puntkomma bevatten.</translation>
    </message>
    <message>
        <source>The preset can&apos;t be saved. Please check that your disk is not full.</source>
        <translation>De voorinstelling kan niet worden opgeslagen. Controleer of de schijf niet vol is.</translation>
    </message>
</context>
<context>
    <name>Curves</name>
    <message>
        <source>Curves</source>
        <translation>Curven</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Curven toepassen</translation>
    </message>
    <message>
        <source>The curve to edit</source>
        <translation>De curve die wordt bewerkt</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>The histogram of the photo after or before the curves</source>
        <translation>Het histogram van de foto na of vóór de curven</translation>
    </message>
    <message>
        <source>After</source>
        <translation>Na</translation>
    </message>
    <message>
        <source>Before</source>
        <translation>Voor</translation>
    </message>
    <message>
        <source>In</source>
        <translation>In</translation>
    </message>
    <message>
        <source>Input value of the point</source>
        <translation>Invoerwaarde van het punt</translation>
    </message>
    <message>
        <source>Out</source>
        <translation>Uit</translation>
    </message>
    <message>
        <source>Output value of the point</source>
        <translation>Uitvoerwaarde van het punt</translation>
    </message>
    <message>
        <source>Delete the point</source>
        <translation>Punt verwijderen</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Autocontrast</translation>
    </message>
    <message>
        <source>Reset this channel</source>
        <translation>Dit kanaal herstellen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>Reset all channels</source>
        <translation>Alle kanalen herstellen</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Alles herstellen</translation>
    </message>
</context>
<context>
    <name>CurvesWidget</name>
    <message>
        <source>Copy the curve as text</source>
        <translation>De curve als tekst kopiëren</translation>
    </message>
    <message>
        <source>Problem getting version histogram for auto contrast.</source>
        <translation>Het histogram van de versie voor autocontrast kon niet worden opgehaald.</translation>
    </message>
    <message>
        <source>Curve Point</source>
        <translation>Curvepunt</translation>
    </message>
    <message>
        <source>Set curve point IN value</source>
        <translation>IN-waarde van curvepunt instellen</translation>
    </message>
    <message>
        <source>Set curve point OUT value</source>
        <translation>UIT-waarde van curvepunt instellen</translation>
    </message>
    <message>
        <source>Delete Curve Point</source>
        <translation>Curvepunt verwijderen</translation>
    </message>
    <message>
        <source>Reset Curve</source>
        <translation>Curve herstellen</translation>
    </message>
    <message>
        <source>Auto Contrast</source>
        <translation>Autocontrast</translation>
    </message>
</context>
<context>
    <name>CustomFormatWidget</name>
    <message>
        <source>Layout</source>
        <translation>Lay-out</translation>
    </message>
</context>
<context>
    <name>DBNewFolderCommand</name>
    <message>
        <source>New Folder</source>
        <translation>Nieuwe map</translation>
    </message>
</context>
<context>
    <name>DBRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Lege map verwijderen</translation>
    </message>
</context>
<context>
    <name>DBRenameFolderCommand</name>
    <message>
        <source>Rename catalog folder to: </source>
        <translation>Catalogusmap hernoemen in: </translation>
    </message>
</context>
<context>
    <name>DBView</name>
    <message>
        <source>Catalogs</source>
        <translation>Catalogi</translation>
    </message>
    <message>
        <source>Show Subfolders</source>
        <translation>Submappen tonen</translation>
    </message>
    <message>
        <source>Move catalog folder</source>
        <translation>Catalogusmap verplaatsen</translation>
    </message>
    <message>
        <source>New Library Folder...</source>
        <translation>Nieuwe bibliotheekmap...</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Hernoemen</translation>
    </message>
    <message>
        <source>Remove Empty Folder</source>
        <translation>Lege map verwijderen</translation>
    </message>
    <message>
        <source>Open in file manager</source>
        <translation>Openen in bestandsbeheer</translation>
    </message>
    <message>
        <source>Set Movable Paths...</source>
        <translation>Verplaatsbare paden instellen...</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogus</translation>
    </message>
    <message>
        <source>Select the folder that should contain the new one.</source>
        <translation>Selecteer de map waarin de nieuwe map moet komen.</translation>
    </message>
    <message>
        <source>New Library Folder</source>
        <translation>Nieuwe bibliotheekmap</translation>
    </message>
    <message>
        <source>New Folder:</source>
        <translation>Nieuwe map:</translation>
    </message>
    <message>
        <source>New Folder</source>
        <translation>Nieuwe map</translation>
    </message>
    <message>
        <source>Create Folder (%1)</source>
        <translation>Map maken (%1)</translation>
    </message>
    <message>
        <source>There was a problem with the path.</source>
        <translation>Er was een probleem met het pad.</translation>
    </message>
    <message>
        <source>Select the catalog to close.</source>
        <translation>Selecteer de catalogus die moet worden gesloten.</translation>
    </message>
    <message>
        <source>Select the catalog first.</source>
        <translation>Selecteer eerst de catalogus.</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Standaard-XMP-bestanden schrijven</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Glintmark-XMP-bestand schrijven</translation>
    </message>
    <message>
        <source>Selections from more than one database can&apos;t be dragged and dropped</source>
        <translation>Selecties uit meer dan één database kunnen niet worden gesleept</translation>
    </message>
    <message>
        <source>No copy or move action required.</source>
        <translation>Kopiëren of verplaatsen is niet nodig.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Versies verplaatsen</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Versies kopiëren</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Versies worden verplaatst</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Versies worden gekopieerd</translation>
    </message>
    <message>
        <source>Moving catalog folder</source>
        <translation>Catalogusmap wordt verplaatst</translation>
    </message>
    <message>
        <source>These photos stay in their folder on the disk. Hold Ctrl to copy them here.</source>
        <translation>Deze foto’s blijven in hun map op de schijf. Houd Ctrl ingedrukt om ze hierheen te kopiëren.</translation>
    </message>
    <message>
        <source>Moves the folder to &quot;%1&quot; in the catalog only. On the disk it stays where it is.</source>
        <translation>Verplaatst de map alleen in de catalogus naar “%1”. Op de schijf blijft die waar die is.</translation>
    </message>
    <message>
        <source>To have these photos in &quot;%1&quot;, import their folder there: the edits in their XMP files come along.</source>
        <translation>Importeer de map van deze foto’s in “%1” om ze daar te hebben: de bewerkingen in hun XMP-bestanden komen mee.</translation>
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
        <translation>Gem</translation>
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
        <translation>ALLE</translation>
    </message>
</context>
<context>
    <name>DWidgetHeader</name>
    <message>
        <source>Open or close</source>
        <translation>Openen of sluiten</translation>
    </message>
    <message>
        <source>Keep at the top of every tab</source>
        <translation>Bovenaan houden, welk tabblad ook is gekozen</translation>
    </message>
</context>
<context>
    <name>DbManager</name>
    <message>
        <source>Disk Full</source>
        <translation>Schijf vol</translation>
    </message>
    <message>
        <source>The disk with the catalog %1 (%2) is full. Free some space there to open the catalog.</source>
        <translation>De schijf met de catalogus %1 (%2) is vol. Maak daar ruimte om de catalogus te openen.</translation>
    </message>
    <message>
        <source>Leave It Closed</source>
        <translation>Gesloten laten</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Catalogus in gebruik</translation>
    </message>
    <message>
        <source>The catalog, %1 (%2:%3) is already in use as %4 (%5:%6).</source>
        <translation>De catalogus %1 (%2:%3) is al in gebruik als %4 (%5:%6).</translation>
    </message>
    <message>
        <source>Catalog Not Found</source>
        <translation>Catalogus niet gevonden</translation>
    </message>
    <message>
        <source>The catalog named %1 (%2:%3) is different from the original catalog created in this location. The catalog will not be used.  If you would like to use the new catalog, please reopen it.</source>
        <translation>De catalogus %1 (%2:%3) is een andere dan de oorspronkelijke catalogus op deze locatie. De catalogus wordt niet gebruikt. Open de nieuwe catalogus opnieuw als u deze wilt gebruiken.</translation>
    </message>
    <message>
        <source>Catalog Missing</source>
        <translation>Catalogus ontbreekt</translation>
    </message>
    <message>
        <source>Could not locate the catalog: %1 (%2:%3)</source>
        <translation>Catalogus niet gevonden: %1 (%2:%3)</translation>
    </message>
    <message>
        <source>The catalog (&quot;%1&quot; @ %2) is already in use as &quot;%3&quot; (&quot;%4&quot; @ %5).</source>
        <translation>De catalogus (“%1” @ %2) is al in gebruik als “%3” (“%4” @ %5).</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Free some space there to start Glintmark.</source>
        <translation>De schijf met %1 is vol. Maak daar ruimte om Glintmark te starten.</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Sluiten</translation>
    </message>
    <message>
        <source>List of Catalogs</source>
        <translation>Lijst met catalogi</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>De lijst met uw catalogi (%1) kan niet worden geopend. Controleer of de schijf beschrijfbaar en niet vol is.</translation>
    </message>
    <message>
        <source>The list of your catalogs (%1) cannot be used. Start Glintmark with the option -nuke to make a new one; your catalogs stay as they are and can be opened again.</source>
        <translation>De lijst met uw catalogi (%1) kan niet worden gebruikt. Start Glintmark met de optie -nuke om een nieuwe te maken; uw catalogi blijven zoals ze zijn en kunnen weer worden geopend.</translation>
    </message>
    <message>
        <source>Cache Unavailable</source>
        <translation>Cache niet beschikbaar</translation>
    </message>
    <message>
        <source>The cache catalog in %1 cannot be opened. Please check that the disk is writable and not full.</source>
        <translation>De cachecatalogus in %1 kan niet worden geopend. Controleer of de schijf beschrijfbaar en niet vol is.</translation>
    </message>
    <message>
        <source>The old cache catalog in %1 cannot be removed.</source>
        <translation>De oude cachecatalogus in %1 kan niet worden verwijderd.</translation>
    </message>
    <message>
        <source>Created new cache database at: </source>
        <translation>Nieuwe cachedatabase gemaakt in: </translation>
    </message>
    <message>
        <source>Unable to create or open a main database in: </source>
        <translation>Kan geen hoofddatabase maken of openen in: </translation>
    </message>
    <message>
        <source>Open existing Catalog Folder</source>
        <translation>Bestaande catalogusmap openen</translation>
    </message>
    <message>
        <source>Opened Catalog: </source>
        <translation>Catalogus geopend: </translation>
    </message>
    <message>
        <source>Cannot open catalog.</source>
        <translation>Kan de catalogus niet openen.</translation>
    </message>
    <message>
        <source>Unable to open a catalog at:
</source>
        <translation>Kan geen catalogus openen in:
</translation>
    </message>
    <message>
        <source>Create and Choose new Catalog Folder</source>
        <translation>Nieuwe catalogusmap maken en kiezen</translation>
    </message>
    <message>
        <source>Cannot create a new catalog.</source>
        <translation>Kan geen nieuwe catalogus maken.</translation>
    </message>
    <message>
        <source>The folder specified for the new catalog is not empty.
 New Catalog cancelled.

</source>
        <translation>De opgegeven map voor de nieuwe catalogus is niet leeg.
 Nieuwe catalogus geannuleerd.

</translation>
    </message>
    <message>
        <source>Unable to create new catalog file.
 New Catalog cancelled.

</source>
        <translation>Kan het nieuwe catalogusbestand niet maken.
 Nieuwe catalogus geannuleerd.

</translation>
    </message>
    <message>
        <source>Created new catalog: </source>
        <translation>Nieuwe catalogus gemaakt: </translation>
    </message>
    <message>
        <source>in use elsewhere</source>
        <translation>elders in gebruik</translation>
    </message>
    <message>
        <source>disk full</source>
        <translation>schijf vol</translation>
    </message>
    <message>
        <source>open from another folder</source>
        <translation>geopend vanuit een andere map</translation>
    </message>
    <message>
        <source>Damaged Catalog</source>
        <translation>Beschadigde catalogus</translation>
    </message>
    <message>
        <source>damaged</source>
        <translation>beschadigd</translation>
    </message>
    <message>
        <source>Damaged Cache</source>
        <translation>Beschadigde cache</translation>
    </message>
    <message>
        <source>can&apos;t be opened</source>
        <translation>kan niet worden geopend</translation>
    </message>
    <message>
        <source>The catalog in %1 can&apos;t be opened.</source>
        <translation>De catalogus in %1 kan niet worden geopend.</translation>
    </message>
    <message>
        <source>needs an update</source>
        <translation>moet worden bijgewerkt</translation>
    </message>
    <message>
        <source>can&apos;t be written to</source>
        <translation>niet beschrijfbaar</translation>
    </message>
    <message>
        <source>The file %2 of the catalog %1 is damaged or missing. If you have a backup of the catalog&apos;s folder, close Glintmark and restore all of it. Otherwise, create a new catalog and import your photos again: they are not harmed, and the changes in their XMP files come with them.</source>
        <translation>Het bestand %2 van de catalogus %1 is beschadigd of ontbreekt. Als u een back-up van de catalogusmap hebt, sluit dan Glintmark en zet de map in zijn geheel terug. Maak anders een nieuwe catalogus en importeer uw foto’s opnieuw: ze zijn onbeschadigd en de wijzigingen in hun XMP-bestanden komen mee.</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks is damaged. The next start of Glintmark replaces it by a new one.</source>
        <translation>De catalogus van de foto’s die u op schijven hebt bekeken, is beschadigd. Bij de volgende start vervangt Glintmark hem door een nieuwe.</translation>
    </message>
    <message>
        <source>another catalog in its place</source>
        <translation>andere catalogus op die plaats</translation>
    </message>
    <message>
        <source>The catalog of the photos that you have browsed on disks was damaged and has been replaced by a new one. Changes that were never saved in XMP files are missing there. The old one is kept as %1.</source>
        <translation>De catalogus van de foto’s die u op schijven hebt bekeken, was beschadigd en is door een nieuwe vervangen. Wijzigingen die nooit in XMP-bestanden zijn opgeslagen, ontbreken daarin. De oude blijft bewaard als %1.</translation>
    </message>
    <message>
        <source>The catalog %1 can&apos;t be opened, as its file %2 is only a link. Put the file itself in that place.</source>
        <translation>De catalogus %1 kan niet worden geopend, omdat het bestand %2 ervan alleen een koppeling is. Zet het bestand zelf op die plaats.</translation>
    </message>
    <message>
        <source>a file is only a link</source>
        <translation>een bestand is alleen een koppeling</translation>
    </message>
    <message>
        <source>not found</source>
        <translation>niet gevonden</translation>
    </message>
    <message>
        <source>The catalog in %1 wasn&apos;t found. It opens automatically when its disk is back. If you have moved it, choose File &gt; Open Catalog...</source>
        <translation>De catalogus in %1 is niet gevonden. Deze gaat vanzelf open zodra de schijf er weer is. Als u de catalogus hebt verplaatst, kies dan Bestand &gt; Catalogus openen...</translation>
    </message>
</context>
<context>
    <name>DefaultSettingsPreferencesWidget</name>
    <message>
        <source>Default Settings Files</source>
        <translation>Bestanden met standaardinstellingen</translation>
    </message>
    <message>
        <source>Default Settings Name</source>
        <translation>Naam van standaardinstellingen</translation>
    </message>
    <message>
        <source>View Current...</source>
        <translation>Huidige bekijken...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Huidige verwijderen</translation>
    </message>
    <message>
        <source>Reset Current</source>
        <translation>Huidige herstellen</translation>
    </message>
    <message>
        <source>View Default Settings</source>
        <translation>Standaardinstellingen bekijken</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Standaardinstellingen</translation>
    </message>
    <message>
        <source>These files could not be changed: %1</source>
        <translation>Deze bestanden konden niet worden gewijzigd: %1</translation>
    </message>
    <message>
        <source>New photos begin with these settings. To add some, edit a photo and choose Edit &gt; Settings &gt; Save as camera default...</source>
        <translation>Nieuwe foto’s beginnen met deze instellingen. Bewerk een foto en kies Bewerken &gt; Instellingen &gt; Opslaan als camerastandaard... om er een toe te voegen.</translation>
    </message>
</context>
<context>
    <name>DeletePrompt</name>
    <message>
        <source>Do not remove master versions</source>
        <translation>Hoofdversies niet verwijderen</translation>
    </message>
    <message>
        <source>Delete files</source>
        <translation>Bestanden verwijderen</translation>
    </message>
    <message>
        <source>Confirm Deleting Files</source>
        <translation>Verwijderen van bestanden bevestigen</translation>
    </message>
    <message>
        <source>Skip master versions.</source>
        <translation>Hoofdversies overslaan.</translation>
    </message>
    <message>
        <source>Delete the image file when deleting the master version.</source>
        <translation>Het afbeeldingsbestand verwijderen als de hoofdversie wordt verwijderd.</translation>
    </message>
    <message>
        <source>&lt;b&gt;Do you want to delete the selected versions?&lt;/b&gt;</source>
        <translation>&lt;b&gt;Wilt u de geselecteerde versies verwijderen?&lt;/b&gt;</translation>
    </message>
    <message>
        <source>Removing a master version removes &lt;b&gt;ALL of the versions derived from that master version&lt;/b&gt;, even if they are in a different folder.</source>
        <translation>Als u een hoofdversie verwijdert, worden &lt;b&gt;ALLE daarvan afgeleide versies&lt;/b&gt; verwijderd, ook als ze in een andere map staan.</translation>
    </message>
    <message>
        <source>When you delete a master version, you may choose to delete the image file. You could be deleting your only copy of the file.</source>
        <translation>Als u een hoofdversie verwijdert, kunt u ook het afbeeldingsbestand verwijderen. Dat kan uw enige exemplaar van het bestand zijn.</translation>
    </message>
</context>
<context>
    <name>DevelPrefs</name>
    <message>
        <source>Raw Processing</source>
        <translation>RAW-verwerking</translation>
    </message>
    <message>
        <source>Black Subtraction</source>
        <translation>Zwartaftrek</translation>
    </message>
    <message>
        <source>Subtract Black level from raw data.</source>
        <translation>Zwartniveau van RAW-gegevens aftrekken.</translation>
    </message>
    <message>
        <source>Input Scaling</source>
        <translation>Invoerschaling</translation>
    </message>
    <message>
        <source>Scale Raw Data to full range post black op.</source>
        <translation>RAW-gegevens na zwartaftrek schalen naar volledig bereik.</translation>
    </message>
    <message>
        <source>Apply Gains</source>
        <translation>Versterking toepassen</translation>
    </message>
    <message>
        <source>Apply WB Gains to raw data.</source>
        <translation>WB-versterking op RAW-gegevens toepassen.</translation>
    </message>
    <message>
        <source>Controls</source>
        <translation>Bediening</translation>
    </message>
    <message>
        <source>Enable Profiler Mode (Requires Restart)</source>
        <translation>Profileermodus inschakelen (herstart vereist)</translation>
    </message>
    <message>
        <source>Use Mouse Wheel Up to Zoom In</source>
        <translation>Muiswiel omhoog om in te zoomen</translation>
    </message>
    <message>
        <source>Mouse Wheel Up Zooms in on images and Mouse Wheel Down zooms out.</source>
        <translation>Muiswiel omhoog zoomt in op afbeeldingen, muiswiel omlaag zoomt uit.</translation>
    </message>
    <message>
        <source>Show advanced Color Correction controls</source>
        <translation>Geavanceerde kleurcorrectie tonen</translation>
    </message>
    <message>
        <source>You must restart for changes to take effect.</source>
        <translation>U moet opnieuw starten om de wijzigingen door te voeren.</translation>
    </message>
    <message>
        <source>Argyll CMS</source>
        <translation>Argyll CMS</translation>
    </message>
    <message>
        <source>bin Folder</source>
        <translation>bin-map</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>Locatie van de map “bin” van Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; folder.</source>
        <translation>De map “bin” van Argyll CMS kiezen.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;bin&apos; Folder</source>
        <translation>Map “bin” van Argyll CMS kiezen</translation>
    </message>
    <message>
        <source>ref Folder</source>
        <translation>ref-map</translation>
    </message>
    <message>
        <source>Location of the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>Locatie van de map “ref” van Argyll CMS.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; folder.</source>
        <translation>De map “ref” van Argyll CMS kiezen.</translation>
    </message>
    <message>
        <source>Select the Argyll CMS &apos;ref&apos; Folder</source>
        <translation>Map “ref” van Argyll CMS kiezen</translation>
    </message>
</context>
<context>
    <name>DevelStats</name>
    <message>
        <source>Series</source>
        <translation>Reeks</translation>
    </message>
    <message>
        <source>Copy the Series text.</source>
        <translation>De reekstekst kopiëren.</translation>
    </message>
    <message>
        <source>Process Center</source>
        <translation>Midden verwerken</translation>
    </message>
    <message>
        <source>Iso:</source>
        <translation>ISO:</translation>
    </message>
    <message>
        <source>Calculate</source>
        <translation>Berekenen</translation>
    </message>
    <message>
        <source>Calc Series</source>
        <translation>Reeks berekenen</translation>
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
        <translation>Ontwikkelaar</translation>
    </message>
</context>
<context>
    <name>DirViewNewFolderCommand</name>
    <message>
        <source>New Folder &apos;%1&apos;</source>
        <translation>Nieuwe map “%1”</translation>
    </message>
</context>
<context>
    <name>DirViewRemoveEmptyFolderCommand</name>
    <message>
        <source>Remove Folder &apos;%1&apos;</source>
        <translation>Map “%1” verwijderen</translation>
    </message>
</context>
<context>
    <name>DirViewRenameFolderCommand</name>
    <message>
        <source>Rename Folder &apos;%1&apos;</source>
        <translation>Map “%1” hernoemen</translation>
    </message>
    <message>
        <source>Unable to rename folder.</source>
        <translation>Kan de map niet hernoemen.</translation>
    </message>
    <message>
        <source>&quot;%1&quot; already exists.</source>
        <translation>“%1” bestaat al.</translation>
    </message>
</context>
<context>
    <name>DirectoryModel</name>
    <message>
        <source>Unreadable Directory</source>
        <translation>Onleesbare map</translation>
    </message>
</context>
<context>
    <name>DirectoryView</name>
    <message>
        <source>Directory View</source>
        <translation>Mapweergave</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>Bestandssysteem</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Vernieuwen</translation>
    </message>
    <message>
        <source>Import Folder...</source>
        <translation>Map importeren...</translation>
    </message>
    <message>
        <source>New folder...</source>
        <translation>Nieuwe map...</translation>
    </message>
    <message>
        <source>Rename folder...</source>
        <translation>Map hernoemen...</translation>
    </message>
    <message>
        <source>Remove empty folder</source>
        <translation>Lege map verwijderen</translation>
    </message>
    <message>
        <source>Remove Bookmark</source>
        <translation>Bladwijzer verwijderen</translation>
    </message>
    <message>
        <source>Bookmark this folder</source>
        <translation>Bladwijzer voor deze map maken</translation>
    </message>
    <message>
        <source>Create shortcut...</source>
        <translation>Sneltoets maken...</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be used as a folder name.</source>
        <translation>“%1” kan geen mapnaam zijn.</translation>
    </message>
    <message>
        <source>Create new folder</source>
        <translation>Nieuwe map maken</translation>
    </message>
    <message>
        <source>Please enter a name for the new folder.</source>
        <translation>Voer een naam voor de nieuwe map in.</translation>
    </message>
    <message>
        <source>Rename folder</source>
        <translation>Map hernoemen</translation>
    </message>
    <message>
        <source>Please enter a new name for the folder.</source>
        <translation>Voer een nieuwe naam voor de map in.</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Verwijderen bevestigen</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this folder?</source>
        <translation>Weet u zeker dat u deze map wilt verwijderen?</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>No copy or move action required for some versions.</source>
        <translation>Voor sommige versies is kopiëren of verplaatsen niet nodig.</translation>
    </message>
    <message>
        <source>Move Versions</source>
        <translation>Versies verplaatsen</translation>
    </message>
    <message>
        <source>Copy Versions</source>
        <translation>Versies kopiëren</translation>
    </message>
    <message>
        <source>Moving versions</source>
        <translation>Versies worden verplaatst</translation>
    </message>
    <message>
        <source>Copying versions</source>
        <translation>Versies worden gekopieerd</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>Er is geen map %1.</translation>
    </message>
    <message>
        <source>The folder isn&apos;t empty.</source>
        <translation>De map is niet leeg.</translation>
    </message>
    <message>
        <source>Please use a copy queue output for copying folders.</source>
        <translation>Gebruik de uitvoer van een kopieerwachtrij om mappen te kopiëren.</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; is in %2 now.</source>
        <translation>De map “%1” staat nu in %2.</translation>
    </message>
    <message>
        <source>Move the folder &quot;%1&quot; on the disk?</source>
        <translation>De map “%1” op de schijf verplaatsen?</translation>
    </message>
    <message>
        <source>It goes to %1, with all files and folders in it.</source>
        <translation>De map gaat naar %1, met alle bestanden en mappen erin.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Verplaatsen</translation>
    </message>
</context>
<context>
    <name>DisplayPreferencesWidget</name>
    <message>
        <source> Display </source>
        <translation> Weergave </translation>
    </message>
    <message>
        <source>Background: Preview Panel</source>
        <translation>Achtergrond: voorbeeldpaneel</translation>
    </message>
    <message>
        <source>Color in Preview Panel display area.</source>
        <translation>Kleur in het weergavegebied van het voorbeeldpaneel.</translation>
    </message>
    <message>
        <source>Shadow Warning</source>
        <translation>Schaduwwaarschuwing</translation>
    </message>
    <message>
        <source>Show pixels below this value when Clipping Warning is enabled.</source>
        <translation>Pixels onder deze waarde tonen als de clippingwaarschuwing aan is.</translation>
    </message>
    <message>
        <source>Highlight Warning</source>
        <translation>Hooglichtwaarschuwing</translation>
    </message>
    <message>
        <source>Show pixels above this value when Clipping Warning is enabled.</source>
        <translation>Pixels boven deze waarde tonen als de clippingwaarschuwing aan is.</translation>
    </message>
    <message>
        <source>Maximum number of images in Multi-Image View</source>
        <translation>Maximumaantal bij weergave van meerdere afbeeldingen</translation>
    </message>
    <message>
        <source>Preview Panel will display up to this number of selected Versions.  Toggle Multi-Image View  mode to apply the changes.</source>
        <translation>Het voorbeeldpaneel toont ten hoogste dit aantal geselecteerde versies. Zet de weergave van meerdere afbeeldingen uit en aan om de wijzigingen toe te passen.</translation>
    </message>
    <message>
        <source>EXIF Viewer uses Metadata Set</source>
        <translation>EXIF-weergave gebruikt metadataset</translation>
    </message>
    <message>
        <source>Display formats for dates</source>
        <translation>Notatie van datums</translation>
    </message>
    <message>
        <source>&lt;p&gt;Sets the format for date displays.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;day of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;name of the day&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;number of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;name of the month&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;year&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;hour&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minute&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;second&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;milliseconds&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM or PM, in capitals or small letters&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</source>
        <translation>&lt;p&gt;Stelt in hoe datums worden weergegeven.&lt;/p&gt;&lt;table&gt;&lt;tr&gt;&lt;td&gt;d, dd&lt;/td&gt;&lt;td&gt;dag van de maand&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;ddd, dddd&lt;/td&gt;&lt;td&gt;naam van de dag&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;M, MM&lt;/td&gt;&lt;td&gt;nummer van de maand&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;MMM, MMMM&lt;/td&gt;&lt;td&gt;naam van de maand&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;yy, yyyy&lt;/td&gt;&lt;td&gt;jaar&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;h, hh, H, HH&lt;/td&gt;&lt;td&gt;uur&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;m, mm&lt;/td&gt;&lt;td&gt;minuut&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;s, ss&lt;/td&gt;&lt;td&gt;seconde&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;z, zzz&lt;/td&gt;&lt;td&gt;milliseconden&lt;/td&gt;&lt;/tr&gt;&lt;tr&gt;&lt;td&gt;A, a&lt;/td&gt;&lt;td&gt;AM of PM, in hoofdletters of kleine letters&lt;/td&gt;&lt;/tr&gt;&lt;/table&gt;</translation>
    </message>
    <message>
        <source>Metadata Viewer updates on mouse over</source>
        <translation>Metadataweergave volgt de muisaanwijzer</translation>
    </message>
    <message>
        <source>Use round shape for Magnifier (uncheck for rectangle shape)</source>
        <translation>Ronde loep gebruiken (uitschakelen voor rechthoekige loep)</translation>
    </message>
    <message>
        <source>Mark the checkbox to use a round Magnifier; unmark to use a rectangular Magnifier.</source>
        <translation>Schakel dit in voor een ronde loep, of uit voor een rechthoekige loep.</translation>
    </message>
    <message>
        <source>Highlight Alternating Rows *</source>
        <translation>Afwisselende rijen markeren *</translation>
    </message>
    <message>
        <source>Alternate row color in lists (such as Folders and Presets).</source>
        <translation>Rijkleur afwisselen in lijsten (zoals mappen en voorinstellingen).</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons*</source>
        <translation>Kleinere letters en pictogrammen*</translation>
    </message>
    <message>
        <source>Use smaller fonts and icons for a better view on smaller screens. Restart the application to apply the changes.</source>
        <translation>Gebruik kleinere letters en pictogrammen voor een betere weergave op kleine schermen. Start de toepassing opnieuw om de wijzigingen toe te passen.</translation>
    </message>
    <message>
        <source>Maintain zoom when switching images</source>
        <translation>Zoom behouden bij wisselen van afbeelding</translation>
    </message>
    <message>
        <source>Use animation for image zoom</source>
        <translation>Animatie gebruiken bij zoomen</translation>
    </message>
    <message>
        <source>Show only high quality previews</source>
        <translation>Alleen voorbeelden van hoge kwaliteit tonen</translation>
    </message>
    <message>
        <source>Show filename on thumbnails</source>
        <translation>Bestandsnaam op miniaturen tonen</translation>
    </message>
</context>
<context>
    <name>DummyPaletteEditingWidget</name>
    <message>
        <source>Form</source>
        <translation>Formulier</translation>
    </message>
    <message>
        <source>&lt;p&gt;This widget is never used in the program&apos;s interface. It is only built to read the palette that is edited here in Designer.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Dit onderdeel wordt nooit in het programma gebruikt. Het bestaat alleen om het palet te lezen dat hier in Designer wordt bewerkt.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Button 1</source>
        <translation>Knop 1</translation>
    </message>
    <message>
        <source>Button 2</source>
        <translation>Knop 2</translation>
    </message>
    <message>
        <source>Disabled Button</source>
        <translation>Uitgeschakelde knop</translation>
    </message>
    <message>
        <source>This is a QLabel.</source>
        <translation>Dit is een QLabel.</translation>
    </message>
</context>
<context>
    <name>ExportActions</name>
    <message>
        <source>Send to Batch</source>
        <translation>Naar batch sturen</translation>
    </message>
    <message>
        <source>Send to Print Batch</source>
        <translation>Naar afdrukbatch sturen</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporteren</translation>
    </message>
    <message>
        <source>Send selected files to batch</source>
        <translation>Geselecteerde bestanden naar batch sturen</translation>
    </message>
    <message>
        <source>Send selected files to print</source>
        <translation>Geselecteerde bestanden naar afdrukbatch sturen</translation>
    </message>
    <message>
        <source>DNG Export</source>
        <translation>DNG-export</translation>
    </message>
    <message>
        <source>Batch Convert...</source>
        <translation>Batchconversie...</translation>
    </message>
    <message>
        <source>%1 can&apos;t be written.</source>
        <translation>%1 kan niet worden geschreven.</translation>
    </message>
    <message>
        <source>%1 (include subfolders)</source>
        <translation>%1 (met submappen)</translation>
    </message>
    <message>
        <source>%1 (no subfolders)</source>
        <translation>%1 (zonder submappen)</translation>
    </message>
</context>
<context>
    <name>ExportTabWidget</name>
    <message>
        <source>Add an output</source>
        <translation>Uitvoer toevoegen</translation>
    </message>
</context>
<context>
    <name>Exposure</name>
    <message>
        <source>Exposure</source>
        <translation>Belichting</translation>
    </message>
    <message>
        <source> EV</source>
        <translation> EV</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contrast</translation>
    </message>
    <message>
        <source>Highlight Recovery</source>
        <translation>Hooglichtherstel</translation>
    </message>
    <message>
        <source>Fill Light</source>
        <translation>Invullicht</translation>
    </message>
    <message>
        <source>How bright a tone can be and still be lightened</source>
        <translation>Hoe licht een toon mag zijn om nog lichter te worden gemaakt</translation>
    </message>
    <message>
        <source>Fill Range</source>
        <translation>Invulbereik</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Zwartpunt</translation>
    </message>
    <message>
        <source>Stretch the tones over the full range</source>
        <translation>De tonen over het volledige bereik uitrekken</translation>
    </message>
    <message>
        <source>Auto Levels</source>
        <translation>Autoniveaus</translation>
    </message>
    <message>
        <source>Clip Shadows</source>
        <translation>Schaduwen afkappen</translation>
    </message>
    <message>
        <source>Clip Highlights</source>
        <translation>Hooglichten afkappen</translation>
    </message>
</context>
<context>
    <name>ExternalAppDialog</name>
    <message>
        <source>Choose External Application</source>
        <translation>Externe toepassing kiezen</translation>
    </message>
    <message>
        <source>Application</source>
        <translation>Toepassing</translation>
    </message>
    <message>
        <source>Select...</source>
        <translation>Selecteren...</translation>
    </message>
    <message>
        <source>Selects an external viewing program </source>
        <translation>Selecteert een extern weergaveprogramma </translation>
    </message>
    <message>
        <source>Application arguments</source>
        <translation>Argumenten van de toepassing</translation>
    </message>
    <message>
        <source>Command line to pass to the selected application.  %1 represents the output filename</source>
        <translation>Opdrachtregel voor de geselecteerde toepassing. %1 staat voor de naam van het uitvoerbestand</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Standaard</translation>
    </message>
    <message>
        <source>Reset the command line to the default</source>
        <translation>De standaardopdrachtregel herstellen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>Reset this dialog to default</source>
        <translation>De standaardwaarden van dit venster herstellen</translation>
    </message>
    <message>
        <source>Please choose an external application to use.</source>
        <translation>Kies een externe toepassing.</translation>
    </message>
    <message>
        <source>Applications (* *.sh);;All files (* *.*)</source>
        <translation>Toepassingen (* *.sh);;Alle bestanden (* *.*)</translation>
    </message>
</context>
<context>
    <name>ExternalEditor</name>
    <message>
        <source>Edit with %1...</source>
        <translation>Bewerken met %1...</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Externe editor</translation>
    </message>
    <message>
        <source>The editor can&apos;t be started. The photos were saved next to their originals:</source>
        <translation>De editor kan niet worden gestart. De foto’s staan naast hun originelen:</translation>
    </message>
    <message>
        <source>Unable to launch Glintmark HDR. Please verify that it is installed and try again.</source>
        <translation>Kan Glintmark HDR niet starten. Controleer of het is geïnstalleerd en probeer het opnieuw.</translation>
    </message>
    <message>
        <source>The editor is not configured.</source>
        <translation>De editor is niet ingesteld.</translation>
    </message>
    <message>
        <source>The editor can be configured in the Preferences. Would you like to configure it now?</source>
        <translation>De editor kan in de voorkeuren worden ingesteld. Wilt u dat nu doen?</translation>
    </message>
    <message>
        <source>Preferences...</source>
        <translation>Voorkeuren...</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Edit with External Editor...</source>
        <translation>Bewerken met externe editor...</translation>
    </message>
</context>
<context>
    <name>ExternalEditorWidget</name>
    <message>
        <source>External Editor</source>
        <translation>Externe editor</translation>
    </message>
    <message>
        <source>Choose...</source>
        <translation>Kiezen...</translation>
    </message>
    <message>
        <source>Remove Editor</source>
        <translation>Editor verwijderen</translation>
    </message>
    <message>
        <source>Editor:</source>
        <translation>Editor:</translation>
    </message>
    <message>
        <source>File Format:</source>
        <translation>Bestandsindeling:</translation>
    </message>
    <message>
        <source>TIFF (8-bit)</source>
        <translation>TIFF (8-bits)</translation>
    </message>
    <message>
        <source>TIFF (16-bit)</source>
        <translation>TIFF (16-bits)</translation>
    </message>
    <message>
        <source>Color Space:</source>
        <translation>Kleurruimte:</translation>
    </message>
    <message>
        <source>dpi</source>
        <translation>dpi</translation>
    </message>
    <message>
        <source>Select External Editor</source>
        <translation>Externe editor selecteren</translation>
    </message>
    <message>
        <source>Applications (* *.sh);; All Files (* *.*)</source>
        <translation>Toepassingen (* *.sh);; Alle bestanden (* *.*)</translation>
    </message>
</context>
<context>
    <name>FileCommands</name>
    <message>
        <source>All Files (*)</source>
        <translation>Alle bestanden (*)</translation>
    </message>
    <message>
        <source>Older work queues (*.work)</source>
        <translation>Oudere wachtrijen (*.work)</translation>
    </message>
    <message>
        <source>Select files to open</source>
        <translation>Selecteer de bestanden die u wilt openen</translation>
    </message>
    <message>
        <source>Select a list of keywords</source>
        <translation>Selecteer een lijst met trefwoorden</translation>
    </message>
    <message>
        <source>Text Files (*.txt);;All Files (*)</source>
        <translation>Tekstbestanden (*.txt);;Alle bestanden (*)</translation>
    </message>
    <message>
        <source>the catalog can&apos;t be written to</source>
        <translation>er kan niet naar de catalogus worden geschreven</translation>
    </message>
    <message>
        <source>Import Keywords</source>
        <translation>Trefwoorden importeren</translation>
    </message>
    <message>
        <source>The keywords of &quot;%1&quot; could not be imported: %2</source>
        <translation>De trefwoorden van “%1” konden niet worden geïmporteerd: %2</translation>
    </message>
    <message>
        <source>The keywords have been imported. They are suggested as you type.</source>
        <translation>De trefwoorden zijn geïmporteerd. Ze worden voorgesteld terwijl u typt.</translation>
    </message>
</context>
<context>
    <name>FileDownloadBatch</name>
    <message>
        <source>Download</source>
        <translation>Downloaden</translation>
    </message>
</context>
<context>
    <name>FilePrintBatch</name>
    <message>
        <source>Print</source>
        <translation>Afdrukken</translation>
    </message>
</context>
<context>
    <name>FileUtils</name>
    <message>
        <source>Yes</source>
        <translation>Ja</translation>
    </message>
    <message>
        <source>Yes to all</source>
        <translation>Ja op alles</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Nee</translation>
    </message>
    <message>
        <source>No to all</source>
        <translation>Nee op alles</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Replace File</source>
        <translation>Bestand vervangen</translation>
    </message>
    <message>
        <source>Do you want to replace the existing file?</source>
        <translation>Wilt u het bestaande bestand vervangen?</translation>
    </message>
    <message>
        <source>The folder already contains a file named:
 %1</source>
        <translation>De map bevat al een bestand met de naam:
 %1</translation>
    </message>
</context>
<context>
    <name>FilterControls</name>
    <message>
        <source>Filter</source>
        <translation>Filter</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Waardering</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Label</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Vlag</translation>
    </message>
    <message>
        <source>Filtering by </source>
        <translation>Filteren op </translation>
    </message>
    <message>
        <source> or </source>
        <translation> of </translation>
    </message>
    <message>
        <source> and </source>
        <translation> en </translation>
    </message>
    <message>
        <source>Show Filter Tool</source>
        <translation>Filter tonen</translation>
    </message>
</context>
<context>
    <name>FilterWidget</name>
    <message>
        <source>No stars</source>
        <translation>Geen sterren</translation>
    </message>
    <message>
        <source>1 star</source>
        <translation>1 ster</translation>
    </message>
    <message>
        <source>2 stars</source>
        <translation>2 sterren</translation>
    </message>
    <message>
        <source>3 stars</source>
        <translation>3 sterren</translation>
    </message>
    <message>
        <source>4 stars</source>
        <translation>4 sterren</translation>
    </message>
    <message>
        <source>5 stars</source>
        <translation>5 sterren</translation>
    </message>
    <message>
        <source>No label</source>
        <translation>Geen label</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Geel</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Paars</translation>
    </message>
    <message>
        <source>No flag</source>
        <translation>Geen vlag</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Keuze</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Afgekeurd</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Waardering</translation>
    </message>
    <message>
        <source>Equals</source>
        <translation>Gelijk aan</translation>
    </message>
    <message>
        <source>Less than or equals</source>
        <translation>Kleiner dan of gelijk aan</translation>
    </message>
    <message>
        <source>More than or equals</source>
        <translation>Groter dan of gelijk aan</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Label</translation>
    </message>
    <message>
        <source>Does not equal</source>
        <translation>Niet gelijk aan</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Vlag</translation>
    </message>
    <message>
        <source>Always show selected versions</source>
        <translation>Geselecteerde versies altijd tonen</translation>
    </message>
    <message>
        <source>Require all of the conditions above (uncheck for &apos;any&apos;)</source>
        <translation>Alle bovenstaande voorwaarden vereisen (uitschakelen voor “een van”)</translation>
    </message>
</context>
<context>
    <name>FixedFormatWidget</name>
    <message>
        <source>Other</source>
        <translation>Overige</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Grootte</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breedte</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hoogte</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Tussenruimte</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>Scan</source>
        <translation>Scannen</translation>
    </message>
    <message>
        <source>Import</source>
        <translation>Importeren</translation>
    </message>
    <message>
        <source>The import settings are damaged. No photos were changed.</source>
        <translation>De instellingen van de import zijn beschadigd. Er is geen foto gewijzigd.</translation>
    </message>
    <message>
        <source>The batch %1 that should receive the photos does not exist. Nothing was imported.</source>
        <translation>De batch %1 die de foto’s moest ontvangen, bestaat niet. Er is niets geïmporteerd.</translation>
    </message>
    <message>
        <source>The catalog folder that should receive the photos no longer exists. Nothing was imported.</source>
        <translation>De map die de foto’s moest ontvangen staat niet meer in de catalogus. Er is niets geïmporteerd.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist. Nothing was imported.</source>
        <translation>Er is geen map %1. Er is niets geïmporteerd.</translation>
    </message>
    <message>
        <source>and %1 more</source>
        <translation>en nog %1</translation>
    </message>
    <message>
        <source>These files were not imported:</source>
        <translation>Deze bestanden zijn niet geïmporteerd:</translation>
    </message>
    <message>
        <source>Unable to move file to Library.
</source>
        <translation>Kan het bestand niet naar de bibliotheek verplaatsen.
</translation>
    </message>
    <message>
        <source>Unable to copy file to Library.
</source>
        <translation>Kan het bestand niet naar de bibliotheek kopiëren.
</translation>
    </message>
    <message>
        <source>Importing folder: </source>
        <translation>Map wordt geïmporteerd: </translation>
    </message>
    <message>
        <source>Retry</source>
        <translation>Opnieuw proberen</translation>
    </message>
    <message>
        <source>Ignore</source>
        <translation>Negeren</translation>
    </message>
    <message>
        <source>Abort</source>
        <translation>Afbreken</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The import waits until you free some space there. If you stop it now, it continues the next time Glintmark starts.</source>
        <translation>De schijf met %1 is vol. De import wacht tot u daar ruimte hebt gemaakt. Als u de import nu stopt, gaat die verder wanneer Glintmark weer wordt gestart.</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Stoppen</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>De map %1 kan niet worden gemaakt.</translation>
    </message>
    <message>
        <source>Its folder can&apos;t be added to the catalog.</source>
        <translation>De map kan niet aan de catalogus worden toegevoegd.</translation>
    </message>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Het bestand kan niet aan de catalogus worden toegevoegd.</translation>
    </message>
    <message>
        <source>The folder can&apos;t be read.</source>
        <translation>De map kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>Files of this kind can&apos;t be opened.</source>
        <translation>Dit soort bestanden kan niet worden geopend.</translation>
    </message>
    <message>
        <source>The file can&apos;t be opened: %1</source>
        <translation>Het bestand kan niet worden geopend: %1</translation>
    </message>
    <message>
        <source>Photos of this kind can&apos;t be read.</source>
        <translation>Dit soort foto’s kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Het bestand kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>The image size, %1 x %2, isn&apos;t supported.</source>
        <translation>De afbeeldingsgrootte, %1 x %2, wordt niet ondersteund.</translation>
    </message>
    <message>
        <source>There is not enough memory to read it.</source>
        <translation>Er is te weinig geheugen om het bestand te lezen.</translation>
    </message>
    <message>
        <source>Changed by another program</source>
        <translation>Gewijzigd door een ander programma</translation>
    </message>
    <message>
        <source>The catalog can&apos;t read it.</source>
        <translation>De catalogus kan het bestand niet lezen.</translation>
    </message>
    <message>
        <source>It has changed and can no longer be read.</source>
        <translation>Het bestand is gewijzigd en kan niet meer worden gelezen.</translation>
    </message>
    <message>
        <source>Its sidecar file can&apos;t be read.</source>
        <translation>De sidecar kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>The file is gone.</source>
        <translation>Het bestand is weg.</translation>
    </message>
    <message>
        <source>The file could not be copied.</source>
        <translation>Het bestand kon niet worden gekopieerd.</translation>
    </message>
    <message>
        <source>The file belongs to a catalog. Move it in the Catalogs panel instead.</source>
        <translation>Het bestand hoort bij een catalogus. Verplaats het in het paneel Catalogi.</translation>
    </message>
    <message>
        <source>Its name can&apos;t be read. Rename it first.</source>
        <translation>De naam is niet leesbaar. Wijzig die eerst.</translation>
    </message>
</context>
<context>
    <name>FolderShortcuts</name>
    <message>
        <source>Folder Shortcuts</source>
        <translation>Mapsneltoetsen</translation>
    </message>
    <message>
        <source>A folder with such a name can&apos;t have a shortcut: %1</source>
        <translation>Een map met zo’n naam kan geen sneltoets hebben: %1</translation>
    </message>
    <message>
        <source>The folder shortcuts could not be saved: %1</source>
        <translation>De mapsneltoetsen konden niet worden opgeslagen: %1</translation>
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
        <translation>Minimaliseren</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Maximaliseren</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Herstellen</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Sluiten</translation>
    </message>
</context>
<context>
    <name>GeneralPreferencesWidget</name>
    <message>
        <source>General </source>
        <translation>Algemeen </translation>
    </message>
    <message>
        <source>Language *</source>
        <translation>Taal *</translation>
    </message>
    <message>
        <source>English</source>
        <translation>Engels</translation>
    </message>
    <message>
        <source>German</source>
        <translation>Duits</translation>
    </message>
    <message>
        <source>French</source>
        <translation>Frans</translation>
    </message>
    <message>
        <source>Italian</source>
        <translation>Italiaans</translation>
    </message>
    <message>
        <source>Dutch</source>
        <translation>Nederlands</translation>
    </message>
    <message>
        <source>Japanese</source>
        <translation>Japans</translation>
    </message>
    <message>
        <source>User Folder Location *</source>
        <translation>Locatie van gebruikersmap *</translation>
    </message>
    <message>
        <source>Choose a storage location for Glintmark 2 user data</source>
        <translation>Kies een opslaglocatie voor gebruikersgegevens van Glintmark 2</translation>
    </message>
    <message>
        <source>Default Catalog Location *</source>
        <translation>Standaardlocatie van catalogi *</translation>
    </message>
    <message>
        <source>Choose a default location for Glintmark 2 Catalogs</source>
        <translation>Kies een standaardlocatie voor catalogi van Glintmark 2</translation>
    </message>
    <message>
        <source>Default sample size for tools</source>
        <translation>Standaardmonstergrootte voor gereedschap</translation>
    </message>
    <message>
        <source>Radius around tool pointer</source>
        <translation>Straal rond de aanwijzer</translation>
    </message>
    <message>
        <source>Large</source>
        <translation>Groot</translation>
    </message>
    <message>
        <source>Medium</source>
        <translation>Middel</translation>
    </message>
    <message>
        <source>Small</source>
        <translation>Klein</translation>
    </message>
    <message>
        <source>Allow automatic Glintmark .xmp creation for photos in Catalogs</source>
        <translation>Automatisch .xmp-bestanden van Glintmark maken voor foto’s in catalogi</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to create Glintmark .xmp files for photos that are in Catalogs.</source>
        <translation>Sta toe dat Glintmark 2 .xmp-bestanden van Glintmark maakt voor foto’s in catalogi.</translation>
    </message>
    <message>
        <source>Allow Glintmark 2 to check for program updates on startup</source>
        <translation>Glintmark 2 bij het starten laten zoeken naar programma-updates</translation>
    </message>
    <message>
        <source>Open collapsed panels by positioning the pointer over them *</source>
        <translation>Ingeklapte panelen openen door ze aan te wijzen *</translation>
    </message>
    <message>
        <source>Allow collapsed panels to open when you hover over the side panel tabs.</source>
        <translation>Ingeklapte panelen openen als u de tabbladen van het zijpaneel aanwijst.</translation>
    </message>
    <message>
        <source>Delay pointer action (seconds)</source>
        <translation>Vertraging bij aanwijzen (seconden)</translation>
    </message>
    <message>
        <source>Time delay before areas of the application activate when the pointer is positioned over them (hover).</source>
        <translation>Tijd voordat delen van de toepassing reageren als u ze aanwijst.</translation>
    </message>
    <message>
        <source>Re-enable all warning dialogs</source>
        <translation>Alle waarschuwingen weer inschakelen</translation>
    </message>
    <message>
        <source>&lt;p&gt;Warning dialogs can be deactivated.  Press this button to re-enable all warnings.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Waarschuwingen kunnen worden uitgeschakeld. Druk op deze knop om ze allemaal weer in te schakelen.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Reset default files *</source>
        <translation>Standaardbestanden herstellen *</translation>
    </message>
    <message>
        <source>&lt;p&gt;Restore the default settings, including batches, presets, and other application settings.  This does not affect batches and settings that you have created.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Herstelt de standaardinstellingen, ook van batches, voorinstellingen en andere instellingen van de toepassing. Batches en instellingen die u zelf hebt gemaakt, veranderen niet.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Browse...</source>
        <translation>Bladeren...</translation>
    </message>
    <message>
        <source>Language Changed</source>
        <translation>Taal gewijzigd</translation>
    </message>
    <message>
        <source>Please restart the application to apply the language changes.</source>
        <translation>Start de toepassing opnieuw om de taalwijziging toe te passen.</translation>
    </message>
    <message>
        <source>Cancel Language Change</source>
        <translation>Taalwijziging annuleren</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Nu opnieuw starten</translation>
    </message>
    <message>
        <source>No update server is set up for this copy of Glintmark 2.</source>
        <translation>Voor dit exemplaar van Glintmark 2 is geen updateserver ingesteld.</translation>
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
        <translation>De help wordt geladen, een ogenblik geduld.</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Help</translation>
    </message>
    <message>
        <source>The help is not installed.</source>
        <translation>De help is niet geïnstalleerd.</translation>
    </message>
    <message>
        <source>Could not open a web browser to show %1</source>
        <translation>Er kon geen webbrowser worden gestart om %1 te tonen</translation>
    </message>
</context>
<context>
    <name>HelpCommands</name>
    <message>
        <source>Glintmark 2 Learning Center</source>
        <translation>Leercentrum van Glintmark 2</translation>
    </message>
    <message>
        <source>No learning center is set up for this copy of Glintmark 2.</source>
        <translation>Voor dit exemplaar van Glintmark 2 is geen leercentrum ingesteld.</translation>
    </message>
</context>
<context>
    <name>Histogram</name>
    <message>
        <source>Histogram</source>
        <translation>Histogram</translation>
    </message>
</context>
<context>
    <name>HotkeyDialog</name>
    <message>
        <source>none</source>
        <translation>geen</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Sneltoets instellen</translation>
    </message>
    <message>
        <source>New shortcut:</source>
        <translation>Nieuwe sneltoets:</translation>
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
        <translation> (al in gebruik)</translation>
    </message>
</context>
<context>
    <name>IPropertyCell</name>
    <message>
        <source>no suggestions available</source>
        <translation>geen suggesties beschikbaar</translation>
    </message>
</context>
<context>
    <name>ImageItem</name>
    <message>
        <source>The file can&apos;t be read: this is only its preview.</source>
        <translation>Het bestand kan niet worden gelezen: dit is alleen het voorbeeld.</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Het bestand is beschadigd: een deel van de afbeelding ontbreekt.</translation>
    </message>
    <message>
        <source>No Image Available</source>
        <translation>Geen afbeelding beschikbaar</translation>
    </message>
    <message>
        <source>Add Circular Region</source>
        <translation>Cirkelgebied toevoegen</translation>
    </message>
    <message>
        <source>Add Polygonal Region</source>
        <translation>Veelhoekgebied toevoegen</translation>
    </message>
    <message>
        <source>Add Curved Region</source>
        <translation>Curvegebied toevoegen</translation>
    </message>
    <message>
        <source>Add Brush Region</source>
        <translation>Penseelgebied toevoegen</translation>
    </message>
    <message>
        <source>Add Adjust or Heal/Clone layer to start.</source>
        <translation>Voeg eerst een aanpassings- of retoucheer-/kloonlaag toe.</translation>
    </message>
    <message>
        <source>Region Limit</source>
        <translation>Maximumaantal gebieden</translation>
    </message>
    <message>
        <source>You&apos;ve reached the maximum number of regions allowed.</source>
        <translation>U hebt het maximale aantal gebieden bereikt.</translation>
    </message>
    <message>
        <source>Set Click White Balance</source>
        <translation>Witbalans aanwijzen</translation>
    </message>
    <message>
        <source>Set Curves White Point</source>
        <translation>Witpunt van curven instellen</translation>
    </message>
    <message>
        <source>Set Curves Black Point</source>
        <translation>Zwartpunt van curven instellen</translation>
    </message>
    <message>
        <source>Set Curves Gray Point</source>
        <translation>Grijspunt van curven instellen</translation>
    </message>
    <message>
        <source>Add Point</source>
        <translation>Punt toevoegen</translation>
    </message>
    <message>
        <source>This layer is switched off.</source>
        <translation>Deze laag is uitgeschakeld.</translation>
    </message>
    <message>
        <source>Heal and clone with circles, polygons or curves.</source>
        <translation>Retoucheer en kloon met cirkels, veelhoeken of curven.</translation>
    </message>
    <message>
        <source>Too dark to tell: click a lighter grey.</source>
        <translation>Te donker om te bepalen: klik op een lichter grijs.</translation>
    </message>
    <message>
        <source>Colors can&apos;t be changed in this layer.</source>
        <translation>In deze laag kunnen kleuren niet worden gewijzigd.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read, and there is no preview of it.</source>
        <translation>Het bestand kan niet worden gelezen en er is geen voorbeeld van.</translation>
    </message>
</context>
<context>
    <name>ImportDialog</name>
    <message>
        <source>Begin Import</source>
        <translation>Import starten</translation>
    </message>
    <message>
        <source>Include images from subfolders</source>
        <translation>Afbeeldingen uit submappen opnemen</translation>
    </message>
    <message>
        <source>Apply Import Settings</source>
        <translation>Importinstellingen toepassen</translation>
    </message>
    <message>
        <source>Import Photos</source>
        <translation>Foto’s importeren</translation>
    </message>
    <message>
        <source>Source Folder:</source>
        <translation>Bronmap:</translation>
    </message>
    <message>
        <source>Import into Catalog:</source>
        <translation>Importeren in catalogus:</translation>
    </message>
    <message>
        <source>Import the selected folder and all subfolders</source>
        <translation>De geselecteerde map en alle submappen importeren</translation>
    </message>
    <message>
        <source>Type keywords that you want to apply to your images when they are imported.

Use a semicolon &quot;;&quot; to create a sublevel, like &quot;Weddings;Bride&quot;</source>
        <translation>Typ trefwoorden die u bij het importeren aan uw afbeeldingen wilt toekennen.

Gebruik een puntkomma “;” voor een subniveau, zoals “Bruiloften;Bruid”</translation>
    </message>
    <message>
        <source>Keywords:</source>
        <translation>Trefwoorden:</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Voorinstellingen:</translation>
    </message>
    <message>
        <source>Select a directory to import from</source>
        <translation>Selecteer een map waaruit u wilt importeren</translation>
    </message>
    <message>
        <source>(Selected files)</source>
        <translation>(Geselecteerde bestanden)</translation>
    </message>
    <message>
        <source>(No folder selected)</source>
        <translation>(Geen map geselecteerd)</translation>
    </message>
    <message>
        <source>Choose Location</source>
        <translation>Locatie kiezen</translation>
    </message>
    <message>
        <source>The photos stay where they are. The catalog remembers where that is.</source>
        <translation>De foto’s blijven waar ze zijn. De catalogus onthoudt hun plaats.</translation>
    </message>
    <message>
        <source>At least one catalog must be open for you to import images into.

You can open an existing catalog by using the File-&gt;Open Catalog menu option or you can create a new catalog by using the File-&gt;New Catalog menu option.</source>
        <translation>Er moet minstens één catalogus open zijn om afbeeldingen in te importeren.

U kunt een bestaande catalogus openen met Bestand &gt; Catalogus openen of een nieuwe catalogus maken met Bestand &gt; Nieuwe catalogus.</translation>
    </message>
    <message>
        <source>These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File &gt; Download...</source>
        <translation>Deze foto’s staan op een geheugenkaart en blijven daar: zodra de kaart wordt gewist, zijn ze weg. Kies Bestand &gt; Downloaden... om ze naar uw schijf te kopiëren.</translation>
    </message>
    <message>
        <source>Select a folder containing photos that you want to import into a catalog.</source>
        <translation>Selecteer een map met foto’s die u in een catalogus wilt importeren.</translation>
    </message>
    <message>
        <source>Importing from </source>
        <translation>Importeren uit </translation>
    </message>
    <message>
        <source>Import cancelled</source>
        <translation>Import geannuleerd</translation>
    </message>
</context>
<context>
    <name>ImportManager</name>
    <message>
        <source>Import</source>
        <translation>Importeren</translation>
    </message>
    <message>
        <source>An import into the catalog %1 has failed: %2 of %3 files are missing.</source>
        <translation>Een import in de catalogus %1 is mislukt: %2 van %3 bestanden ontbreken.</translation>
    </message>
</context>
<context>
    <name>InputProfile</name>
    <message>
        <source>Custom Input Profile</source>
        <translation>Aangepast invoerprofiel</translation>
    </message>
    <message>
        <source>Select a color profile.</source>
        <translation>Selecteer een kleurprofiel.</translation>
    </message>
</context>
<context>
    <name>InputProfileWidget</name>
    <message>
        <source>Enable Camera Profile</source>
        <translation>Cameraprofiel inschakelen</translation>
    </message>
    <message>
        <source>Disable Camera Profile</source>
        <translation>Cameraprofiel uitschakelen</translation>
    </message>
    <message>
        <source>Set Camera Profile: %1</source>
        <translation>Cameraprofiel instellen: %1</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Selecteer een profiel</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Kleurprofielen (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Unable to open file.</source>
        <translation>Kan het bestand niet openen.</translation>
    </message>
    <message>
        <source>Unable to read the selected file (%1). Please check the file permissions.</source>
        <translation>Kan het geselecteerde bestand (%1) niet lezen. Controleer de bestandsrechten.</translation>
    </message>
    <message>
        <source>Invalid ICC Profile.</source>
        <translation>Ongeldig ICC-profiel.</translation>
    </message>
    <message>
        <source>The selected profile is not a valid ICC profile.</source>
        <translation>Het geselecteerde profiel is geen geldig ICC-profiel.</translation>
    </message>
    <message>
        <source>Unable to copy profile.</source>
        <translation>Kan het profiel niet kopiëren.</translation>
    </message>
    <message>
        <source>The profile could not be copied to the User Profiles folder:

 %1
Please check the file permissions.</source>
        <translation>Het profiel kon niet naar de map met gebruikersprofielen worden gekopieerd:

 %1
Controleer de bestandsrechten.</translation>
    </message>
</context>
<context>
    <name>JobNamePrompt</name>
    <message>
        <source>Reset job sequence</source>
        <translation>Taakreeks herstellen</translation>
    </message>
    <message>
        <source>Select a Job Name</source>
        <translation>Selecteer een taaknaam</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Taaknaam</translation>
    </message>
</context>
<context>
    <name>KeywordSets</name>
    <message>
        <source>Keyword Sets</source>
        <translation>Trefwoordsets</translation>
    </message>
</context>
<context>
    <name>KeywordSettingsWidget</name>
    <message>
        <source>Keywords, separated by commas</source>
        <translation>Trefwoorden, gescheiden door komma’s</translation>
    </message>
    <message>
        <source>Green: only the photo that is shown has it. Red: some of the selected photos have it.</source>
        <translation>Groen: alleen de getoonde foto heeft dit trefwoord. Rood: sommige geselecteerde foto’s hebben het.</translation>
    </message>
    <message>
        <source>Add/Remove MetaData</source>
        <translation>Metadata toevoegen/verwijderen</translation>
    </message>
</context>
<context>
    <name>KeywordShortcuts</name>
    <message>
        <source>keyword shortcut</source>
        <translation>sneltoets voor trefwoord</translation>
    </message>
    <message>
        <source>Set shortcut</source>
        <translation>Sneltoets instellen</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Bestaande sneltoets vervangen?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Deze sneltoets is al toegewezen aan %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Vervangen</translation>
    </message>
</context>
<context>
    <name>Keywords</name>
    <message>
        <source>Keywords</source>
        <translation>Trefwoorden</translation>
    </message>
</context>
<context>
    <name>LabelPopup</name>
    <message>
        <source>Label: </source>
        <translation>Label: </translation>
    </message>
    <message>
        <source>Set Label: </source>
        <translation>Label instellen: </translation>
    </message>
    <message>
        <source>None</source>
        <translation>Geen</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Geel</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Paars</translation>
    </message>
</context>
<context>
    <name>LayerChooser</name>
    <message>
        <source>Select Current Layer</source>
        <translation>Huidige laag selecteren</translation>
    </message>
    <message>
        <source>Main Layer</source>
        <translation>Hoofdlaag</translation>
    </message>
</context>
<context>
    <name>LayerContextView</name>
    <message>
        <source>Opacity</source>
        <translation>Dekking</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Laagdekking</translation>
    </message>
</context>
<context>
    <name>LensCorrection</name>
    <message>
        <source>Lens Correction</source>
        <translation>Lenscorrectie</translation>
    </message>
    <message>
        <source>Correct Distortion</source>
        <translation>Vertekening corrigeren</translation>
    </message>
    <message>
        <source>Make</source>
        <translation>Merk</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Model</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Lens</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Brandpuntsafstand</translation>
    </message>
    <message>
        <source> mm</source>
        <translation> mm</translation>
    </message>
    <message>
        <source>Take camera, lens and focal length from the file</source>
        <translation>Camera, lens en brandpuntsafstand uit het bestand overnemen</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Lens herkennen</translation>
    </message>
    <message>
        <source>For lenses without a profile: barrel to pincushion</source>
        <translation>Voor lenzen zonder profiel: ton- tot kussenvormig</translation>
    </message>
    <message>
        <source>Distortion</source>
        <translation>Vertekening</translation>
    </message>
    <message>
        <source>Enlarge the photo until no edge is empty</source>
        <translation>De foto vergroten tot er geen lege rand meer is</translation>
    </message>
    <message>
        <source>Fill the Frame</source>
        <translation>Kader vullen</translation>
    </message>
    <message>
        <source>Correct Color Fringes</source>
        <translation>Kleurranden corrigeren</translation>
    </message>
    <message>
        <source>Red / Cyan</source>
        <translation>Rood / cyaan</translation>
    </message>
    <message>
        <source>Blue / Yellow</source>
        <translation>Blauw / geel</translation>
    </message>
</context>
<context>
    <name>LocalContrast</name>
    <message>
        <source>Local Contrast</source>
        <translation>Lokaal contrast</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Sterkte</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Straal</translation>
    </message>
</context>
<context>
    <name>LooseFilesAsset</name>
    <message>
        <source>It can&apos;t be added to the catalog.</source>
        <translation>Het bestand kan niet aan de catalogus worden toegevoegd.</translation>
    </message>
    <message>
        <source>The file can&apos;t be read.</source>
        <translation>Het bestand kan niet worden gelezen.</translation>
    </message>
</context>
<context>
    <name>Metadata</name>
    <message>
        <source>Metadata</source>
        <translation>Metadata</translation>
    </message>
</context>
<context>
    <name>MissingFile</name>
    <message>
        <source>The file isn&apos;t in its folder any more.</source>
        <translation>Het bestand staat niet meer in zijn map.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk.</source>
        <translation>Het bestand is er niet. Sluit de schijf ervan aan.</translation>
    </message>
    <message>
        <source>The file isn&apos;t there. Connect its disk or, if its folder was renamed or moved, choose &quot;Set Movable Paths...&quot; in the menu of the folder.</source>
        <translation>Het bestand is er niet. Sluit de schijf ervan aan of kies “Verplaatsbare paden instellen...” in het menu van de map, als die een andere naam of plaats heeft gekregen.</translation>
    </message>
</context>
<context>
    <name>MoveContainerCommand</name>
    <message>
        <source>Move Folder</source>
        <translation>Map verplaatsen</translation>
    </message>
    <message>
        <source>Are you sure you want to move the selected folder?</source>
        <translation>Weet u zeker dat u de geselecteerde map wilt verplaatsen?</translation>
    </message>
    <message>
        <source>Moving a folder in your catalog will also move the associated files on your drive/computer.</source>
        <translation>Als u een map in uw catalogus verplaatst, worden ook de bijbehorende bestanden op uw schijf/computer verplaatst.</translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Verplaatsen</translation>
    </message>
    <message>
        <source>Cancelling move catalog folder</source>
        <translation>Verplaatsen van catalogusmap wordt geannuleerd</translation>
    </message>
    <message>
        <source>Its photos are stored outside the catalog and stay where they are. Only their place in the catalog changes.</source>
        <translation>De foto’s staan buiten de catalogus en blijven daar: alleen de catalogus toont ze op een andere plaats.</translation>
    </message>
    <message>
        <source>Unable to move the catalog folder</source>
        <translation>Kan de catalogusmap niet verplaatsen</translation>
    </message>
</context>
<context>
    <name>MultiImageView</name>
    <message>
        <source>Image</source>
        <translation>Afbeelding</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Selectie</translation>
    </message>
    <message numerus="yes">
        <source>and %n others...</source>
        <translation>
            <numerusform>en %n andere...</numerusform>
            <numerusform>en %n andere...</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamedSetModel</name>
    <message>
        <source>New Set</source>
        <translation>Nieuwe set</translation>
    </message>
</context>
<context>
    <name>NewBatchSettingsDialog</name>
    <message>
        <source>Batch Settings</source>
        <translation>Batchinstellingen</translation>
    </message>
    <message>
        <source>Beside each photo</source>
        <translation>Naast elke foto</translation>
    </message>
    <message>
        <source>In one folder</source>
        <translation>In één map</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Telkens vragen</translation>
    </message>
    <message>
        <source>Ask once</source>
        <translation>Eenmaal vragen</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Naam</translation>
    </message>
    <message>
        <source>Destination</source>
        <translation>Bestemming</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Map</translation>
    </message>
    <message>
        <source>Image File</source>
        <translation>Afbeeldingsbestand</translation>
    </message>
    <message>
        <source>Web Gallery</source>
        <translation>Webgalerie</translation>
    </message>
    <message>
        <source>Copy of the Original</source>
        <translation>Kopie van origineel</translation>
    </message>
    <message>
        <source>the photo&apos;s own folder</source>
        <translation>de eigen map van de foto</translation>
    </message>
    <message>
        <source>proposed when asked</source>
        <translation>voorgesteld bij vragen</translation>
    </message>
    <message>
        <source>Remove this output</source>
        <translation>Deze uitvoer verwijderen</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporteren</translation>
    </message>
    <message>
        <source>Download</source>
        <translation>Downloaden</translation>
    </message>
    <message>
        <source>Always the same folder</source>
        <translation>Altijd dezelfde map</translation>
    </message>
    <message>
        <source>Photos from</source>
        <translation>Foto’s uit</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Nieuwe batch “%1”</translation>
    </message>
    <message>
        <source>new queue</source>
        <translation>nieuwe batch</translation>
    </message>
</context>
<context>
    <name>NewSettingsLocationDialog</name>
    <message>
        <source>The folder &quot;%1&quot; cannot be created or written to. Please choose another one.</source>
        <translation>De map “%1” kan niet worden gemaakt of beschreven. Kies een andere map.</translation>
    </message>
    <message>
        <source>Choose Glintmark 2 settings location</source>
        <translation>Kies de locatie voor instellingen van Glintmark 2</translation>
    </message>
    <message>
        <source>Choose default catalog location</source>
        <translation>Kies de standaardlocatie voor catalogi</translation>
    </message>
</context>
<context>
    <name>NewVersionCommand</name>
    <message>
        <source>New Version</source>
        <translation>Nieuwe versie</translation>
    </message>
</context>
<context>
    <name>NoiseRemoval</name>
    <message>
        <source>Noise Removal</source>
        <translation>Ruisverwijdering</translation>
    </message>
    <message>
        <source>Remove Noise</source>
        <translation>Ruis verwijderen</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Sterkte</translation>
    </message>
    <message>
        <source>Keep Detail</source>
        <translation>Details behouden</translation>
    </message>
</context>
<context>
    <name>NxMFormatWidget</name>
    <message>
        <source>Columns</source>
        <translation>Kolommen</translation>
    </message>
    <message>
        <source>Rows</source>
        <translation>Rijen</translation>
    </message>
    <message>
        <source>Spacing</source>
        <translation>Tussenruimte</translation>
    </message>
    <message>
        <source>Best fit</source>
        <translation>Optimaal passend</translation>
    </message>
</context>
<context>
    <name>OutputPage</name>
    <message>
        <source>Make this output</source>
        <translation>Deze uitvoer maken</translation>
    </message>
    <message>
        <source>the photo&apos;s name</source>
        <translation>de naam van de foto</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Bestandsnaam</translation>
    </message>
    <message>
        <source>Subfolder</source>
        <translation>Submap</translation>
    </message>
    <message>
        <source>Ask for the job name every time</source>
        <translation>Telkens naar de taaknaam vragen</translation>
    </message>
    <message>
        <source>Replace existing files</source>
        <translation>Bestaande bestanden vervangen</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Voorinstellingen...</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Voorinstellingen</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>TIFF, 8 bits</source>
        <translation>TIFF, 8 bits</translation>
    </message>
    <message>
        <source>TIFF, 16 bits</source>
        <translation>TIFF, 16 bits</translation>
    </message>
    <message>
        <source>PNG, 8 bits</source>
        <translation>PNG, 8 bits</translation>
    </message>
    <message>
        <source>PNG, 16 bits</source>
        <translation>PNG, 16 bits</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Indeling</translation>
    </message>
    <message>
        <source>Quality</source>
        <translation>Kwaliteit</translation>
    </message>
    <message>
        <source>Embed</source>
        <translation>Insluiten</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>Profiel</translation>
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
        <translation>Formaat niet wijzigen</translation>
    </message>
    <message>
        <source>Resize Width/Height</source>
        <translation>Formaat: breedte/hoogte</translation>
    </message>
    <message>
        <source>Resize Long/Short</source>
        <translation>Formaat: lang/kort</translation>
    </message>
    <message>
        <source>any</source>
        <translation>vrij</translation>
    </message>
    <message>
        <source>Do not enlarge</source>
        <translation>Niet vergroten</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Grootte</translation>
    </message>
    <message>
        <source>Rendering</source>
        <translation>Rendering</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normaal</translation>
    </message>
    <message>
        <source>Proof (half size)</source>
        <translation>Concept (halve grootte)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Resolutie</translation>
    </message>
    <message>
        <source>Sharpening...</source>
        <translation>Verscherping...</translation>
    </message>
    <message>
        <source>Open in...</source>
        <translation>Openen in...</translation>
    </message>
    <message>
        <source>Afterwards</source>
        <translation>Na afloop</translation>
    </message>
    <message>
        <source>Thumbnails</source>
        <translation>Miniaturen</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Voorbeelden</translation>
    </message>
    <message>
        <source>Style</source>
        <translation>Stijl</translation>
    </message>
    <message>
        <source>Columns</source>
        <translation>Kolommen</translation>
    </message>
    <message>
        <source>Row</source>
        <translation>Rij</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Raster</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titel</translation>
    </message>
    <message>
        <source>Heading</source>
        <translation>Kop</translation>
    </message>
    <message>
        <source>Show metadata</source>
        <translation>Metadata tonen</translation>
    </message>
    <message>
        <source>Metadata set</source>
        <translation>Metadataset</translation>
    </message>
    <message>
        <source>Names under thumbnails</source>
        <translation>Namen onder miniaturen</translation>
    </message>
    <message>
        <source>Move instead of copying</source>
        <translation>Verplaatsen in plaats van kopiëren</translation>
    </message>
    <message>
        <source>Import into a catalog</source>
        <translation>In een catalogus importeren</translation>
    </message>
    <message>
        <source>Ask every time</source>
        <translation>Telkens vragen</translation>
    </message>
    <message>
        <source>Catalog</source>
        <translation>Catalogus</translation>
    </message>
    <message>
        <source>none</source>
        <translation>geen</translation>
    </message>
    <message>
        <source>Camera and exposure</source>
        <translation>Camera en belichting</translation>
    </message>
</context>
<context>
    <name>OutputSharpeningDialog</name>
    <message>
        <source>Enable</source>
        <translation>Inschakelen</translation>
    </message>
    <message>
        <source>Output Sharpening</source>
        <translation>Uitvoerverscherping</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Hoeveelheid</translation>
    </message>
    <message>
        <source>Unsharp Mask amount</source>
        <translation>Hoeveelheid onscherpmasker</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Straal</translation>
    </message>
    <message>
        <source>Unsharp Mask radius</source>
        <translation>Straal van onscherpmasker</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Drempel</translation>
    </message>
    <message>
        <source>Unsharp Mask threshold</source>
        <translation>Drempel van onscherpmasker</translation>
    </message>
    <message>
        <source>Apply Output Sharpening</source>
        <translation>Uitvoerverscherping toepassen</translation>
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
        <translation>Schalen en bijsnijden</translation>
    </message>
    <message>
        <source>Scale reduce</source>
        <translation>Schalen en verkleinen</translation>
    </message>
</context>
<context>
    <name>PagePreview</name>
    <message>
        <source>This size doesn&apos;t fit on the paper.</source>
        <translation>Dit formaat past niet op het papier.</translation>
    </message>
</context>
<context>
    <name>PathField</name>
    <message>
        <source>Choose a folder</source>
        <translation>Kies een map</translation>
    </message>
</context>
<context>
    <name>PerformancePreferencesWidget</name>
    <message>
        <source>For Thrill-Seekers Only</source>
        <translation>Alleen voor waaghalzen</translation>
    </message>
    <message>
        <source>WARNING: Changing the default performance settings can result in poor performance and program instability. Only the default settings are tested and supported. Use at your own risk.</source>
        <translation>WAARSCHUWING: het wijzigen van de standaardinstellingen kan leiden tot slechte prestaties en een instabiel programma. Alleen de standaardinstellingen zijn getest en worden ondersteund. Gebruik op eigen risico.</translation>
    </message>
    <message>
        <source>CPU Threads</source>
        <translation>CPU-threads</translation>
    </message>
    <message>
        <source>Threads to use for CPU-intensive processing.</source>
        <translation>Threads voor verwerking die veel rekenkracht vraagt.</translation>
    </message>
    <message>
        <source>Recommended Setting - the native number of threads supported by your CPU. Setting this too low will result in poor performance.</source>
        <translation>Aanbevolen instelling: het aantal threads dat uw CPU ondersteunt. Een te lage waarde geeft slechte prestaties.</translation>
    </message>
    <message>
        <source>I/O Threads</source>
        <translation>I/O-threads</translation>
    </message>
    <message>
        <source>Threads to use for disk-related processing.</source>
        <translation>Threads voor verwerking op schijf.</translation>
    </message>
    <message>
        <source>For classic hard drives only one I/O Thread is recommended. SSDs or high-performance RAIDs may see improved performance by increasing the number of I/O Threads (2-4).</source>
        <translation>Voor gewone harde schijven wordt één I/O-thread aanbevolen. Ssd’s en snelle RAID’s kunnen beter presteren met meer I/O-threads (2-4).</translation>
    </message>
    <message>
        <source>Batch Items in Flight</source>
        <translation>Batchitems tegelijk</translation>
    </message>
    <message>
        <source>Images to process at once for batch operations.</source>
        <translation>Aantal afbeeldingen dat in batches tegelijk wordt verwerkt.</translation>
    </message>
    <message>
        <source>Increasing this will use more memory and may result in poor performance.</source>
        <translation>Een hogere waarde kost meer geheugen en kan slechte prestaties geven.</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Alles herstellen</translation>
    </message>
    <message>
        <source>Restart the application to apply the changes.</source>
        <translation>Start de toepassing opnieuw om de wijzigingen toe te passen.</translation>
    </message>
    <message>
        <source>Reset to Default</source>
        <translation>Standaard herstellen</translation>
    </message>
</context>
<context>
    <name>PhotoActions</name>
    <message>
        <source>Glintmark Warning</source>
        <translation>Waarschuwing van Glintmark</translation>
    </message>
    <message>
        <source>The new version command cannot process selections from multiple catalogs.</source>
        <translation>De opdracht Nieuwe versie kan geen selecties uit meerdere catalogi verwerken.</translation>
    </message>
    <message>
        <source>Stacks can&apos;t contain versions from multiple catalogs.</source>
        <translation>Stapels kunnen geen versies uit meerdere catalogi bevatten.</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) and %2 derived Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Er zijn %1 hoofdversie(s) en %2 afgeleide versie(s) geselecteerd.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>&lt;p&gt;%1 Master Version(s) are selected.&lt;/p&gt;</source>
        <translation>&lt;p&gt;Er zijn %1 hoofdversie(s) geselecteerd.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Confirm Removal of Master Versions</source>
        <translation>Verwijderen van hoofdversies bevestigen</translation>
    </message>
    <message>
        <source>Recycle Bin</source>
        <translation>Prullenbak</translation>
    </message>
    <message>
        <source>This will delete and move the selected Master Files to your computer&apos;s %1, and will remove all of the versions derived from the selected master versions.</source>
        <translation>Hiermee worden de geselecteerde hoofdbestanden verwijderd en naar de %1 van uw computer verplaatst. Alle versies die van de geselecteerde hoofdversies zijn afgeleid, worden verwijderd.</translation>
    </message>
    <message>
        <source>Delete Master Files</source>
        <translation>Hoofdbestanden verwijderen</translation>
    </message>
    <message>
        <source>Move Master Files to Trash
Delete the Master File and move it to your computer&apos;s %1.  You could be deleting your only copy of the file.</source>
        <translation>Hoofdbestanden naar de prullenbak verplaatsen
Verwijder het hoofdbestand en verplaats het naar de %1 van uw computer. Dat kan uw enige exemplaar van het bestand zijn.</translation>
    </message>
    <message>
        <source>This will remove all of the versions derived from the master version, even if they are in a different folder.</source>
        <translation>Hiermee worden alle versies verwijderd die van de hoofdversie zijn afgeleid, ook als ze in een andere map staan.</translation>
    </message>
    <message>
        <source>Remove Versions</source>
        <translation>Versies verwijderen</translation>
    </message>
    <message>
        <source>Write Glintmark XMP File</source>
        <translation>Glintmark-XMP-bestand schrijven</translation>
    </message>
    <message>
        <source>Write Standard XMP Files</source>
        <translation>Standaard-XMP-bestanden schrijven</translation>
    </message>
    <message>
        <source> Failed</source>
        <translation> mislukt</translation>
    </message>
    <message>
        <source>Merging Metadata...</source>
        <translation>Metadata worden samengevoegd...</translation>
    </message>
    <message>
        <source>Merge External Metadata</source>
        <translation>Externe metadata samenvoegen</translation>
    </message>
    <message>
        <source>Processing %1 of %2.</source>
        <translation>Bezig met %1 van %2.</translation>
    </message>
    <message>
        <source>Show Master File Location</source>
        <translation>Locatie hoofdbestand tonen</translation>
    </message>
    <message>
        <source>The folder can&apos;t be shown: %1</source>
        <translation>De map kan niet worden getoond: %1</translation>
    </message>
    <message>
        <source>Importing selected files</source>
        <translation>Geselecteerde bestanden worden geïmporteerd</translation>
    </message>
    <message>
        <source>Import files cancelled</source>
        <translation>Importeren van bestanden geannuleerd</translation>
    </message>
    <message>
        <source>Another photo has its name now.</source>
        <translation>Een andere foto heeft nu zijn naam.</translation>
    </message>
</context>
<context>
    <name>PictureTools</name>
    <message>
        <source>Cropping</source>
        <translation>Bijsnijden</translation>
    </message>
    <message>
        <source>Remove Red Eyes</source>
        <translation>Rode ogen verwijderen</translation>
    </message>
</context>
<context>
    <name>PluginCommands</name>
    <message>
        <source>Install Plugin</source>
        <translation>Plug-in installeren</translation>
    </message>
    <message>
        <source>Glintmark 2 Plugin Archive (*.gmzplug)</source>
        <translation>Glintmark 2-plug-inarchief (*.gmzplug)</translation>
    </message>
</context>
<context>
    <name>PluginFileData</name>
    <message>
        <source>Plugin bundle does not exist: %1</source>
        <translation>Plug-inbundel bestaat niet: %1</translation>
    </message>
    <message>
        <source>Unable to delete Info.gmpxml file: %1</source>
        <translation>Kan Info.gmpxml-bestand niet verwijderen: %1</translation>
    </message>
    <message>
        <source>Unable to delete %1</source>
        <translation>Kan %1 niet verwijderen</translation>
    </message>
</context>
<context>
    <name>PluginManager</name>
    <message>
        <source>Plugin &quot;%1&quot; was successfully installed.

</source>
        <translation>Plug-in “%1” is geïnstalleerd.

</translation>
    </message>
    <message>
        <source>Restart Now</source>
        <translation>Nu opnieuw starten</translation>
    </message>
    <message>
        <source>Restart Later</source>
        <translation>Later opnieuw starten</translation>
    </message>
    <message>
        <source>Plugin Successfully Installed</source>
        <translation>Plug-in geïnstalleerd</translation>
    </message>
    <message>
        <source>Restart the application to apply the plugin changes. Restart now?</source>
        <translation>Start de toepassing opnieuw om de plug-inwijzigingen toe te passen. Nu opnieuw starten?</translation>
    </message>
    <message>
        <source>Error opening plugin archive: %1</source>
        <translation>Fout bij openen van plug-inarchief: %1</translation>
    </message>
    <message>
        <source>Error reading plugin manifest file from archive.</source>
        <translation>Fout bij lezen van plug-inmanifest uit archief.</translation>
    </message>
    <message>
        <source>Plugin was not packaged properly as a bundle.</source>
        <translation>De plug-in is niet correct als bundel verpakt.</translation>
    </message>
    <message>
        <source>Install plugin: %1?</source>
        <translation>Plug-in installeren: %1?</translation>
    </message>
    <message>
        <source>Install</source>
        <translation>Installeren</translation>
    </message>
    <message>
        <source>Replace damaged plugin: %1?</source>
        <translation>Beschadigde plug-in vervangen: %1?</translation>
    </message>
    <message>
        <source>There appears to be an existing plugin that is damaged. Do you want to replace it?

</source>
        <translation>Er lijkt een beschadigde plug-in aanwezig te zijn. Wilt u die vervangen?

</translation>
    </message>
    <message>
        <source>All existing files will be deleted in %1

.</source>
        <translation>Alle bestaande bestanden in %1 worden verwijderd.

</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Vervangen</translation>
    </message>
    <message>
        <source>Replace existing plugin: %1?</source>
        <translation>Bestaande plug-in vervangen: %1?</translation>
    </message>
    <message>
        <source>The same or newer version (%1) of this plugin is already installed. </source>
        <translation>Dezelfde of een nieuwere versie (%1) van deze plug-in is al geïnstalleerd. </translation>
    </message>
    <message>
        <source>Do you want to replace the current version with this one (%1)?

</source>
        <translation>Wilt u de huidige versie vervangen door deze (%1)?

</translation>
    </message>
    <message>
        <source>Would you like to upgrade the %1 plugin (%2) to version %3?

</source>
        <translation>Wilt u de plug-in %1 (%2) bijwerken naar versie %3?

</translation>
    </message>
    <message>
        <source>Upgrade existing plugin: %1?</source>
        <translation>Bestaande plug-in bijwerken: %1?</translation>
    </message>
    <message>
        <source>Upgrade</source>
        <translation>Bijwerken</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>The selected plugin is not supported on this platform.</source>
        <translation>De geselecteerde plug-in wordt op dit platform niet ondersteund.</translation>
    </message>
    <message>
        <source>Plugin was packaged with an unsupported SDK: %1. The plugin should be built and packaged with the current SDK.</source>
        <translation>De plug-in is verpakt met een niet-ondersteunde SDK: %1. De plug-in moet met de huidige SDK worden gebouwd en verpakt.</translation>
    </message>
    <message>
        <source>Unable to extract plugin files to %1</source>
        <translation>Kan de plug-inbestanden niet uitpakken naar %1</translation>
    </message>
    <message>
        <source>Unable to uninstall existing plugin: %1
	%2</source>
        <translation>Kan de bestaande plug-in niet verwijderen: %1
	%2</translation>
    </message>
    <message>
        <source>There was an error installing the plugin:</source>
        <translation>Er is een fout opgetreden bij het installeren van de plug-in:</translation>
    </message>
    <message>
        <source>Please contact the plugin author</source>
        <translation>Neem contact op met de maker van de plug-in</translation>
    </message>
</context>
<context>
    <name>PreferencePane</name>
    <message>
        <source>&lt;b&gt;*Restart the application to apply the changes.&lt;/b&gt;</source>
        <translation>&lt;b&gt;*Start de toepassing opnieuw om de wijzigingen toe te passen.&lt;/b&gt;</translation>
    </message>
</context>
<context>
    <name>PreferencesDialog</name>
    <message>
        <source>General</source>
        <translation>Algemeen</translation>
    </message>
    <message>
        <source>Display</source>
        <translation>Weergave</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Kleurbeheer</translation>
    </message>
    <message>
        <source>Import &amp; Cache</source>
        <translation>Import &amp; cache</translation>
    </message>
    <message>
        <source>Renaming</source>
        <translation>Hernoemen</translation>
    </message>
    <message>
        <source>Sequences</source>
        <translation>Reeksen</translation>
    </message>
    <message>
        <source>Keyboard</source>
        <translation>Toetsenbord</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Softproof</translation>
    </message>
    <message>
        <source>Copy Sets</source>
        <translation>Kopieersets</translation>
    </message>
    <message>
        <source>Default Settings</source>
        <translation>Standaardinstellingen</translation>
    </message>
    <message>
        <source>Cropping</source>
        <translation>Bijsnijden</translation>
    </message>
    <message>
        <source>External Editor</source>
        <translation>Externe editor</translation>
    </message>
    <message>
        <source>Performance</source>
        <translation>Prestaties</translation>
    </message>
    <message>
        <source>Development</source>
        <translation>Ontwikkeling</translation>
    </message>
    <message>
        <source>Preferences</source>
        <translation>Voorkeuren</translation>
    </message>
    <message>
        <source>Hardware Acceleration</source>
        <translation>Hardwareversnelling</translation>
    </message>
</context>
<context>
    <name>PresetList</name>
    <message>
        <source>Add Preset</source>
        <translation>Voorinstelling toevoegen</translation>
    </message>
    <message>
        <source>Remove Selected Preset</source>
        <translation>Geselecteerde voorinstelling verwijderen</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Voorinstellingen</translation>
    </message>
</context>
<context>
    <name>Presets</name>
    <message>
        <source>Presets</source>
        <translation>Voorinstellingen</translation>
    </message>
</context>
<context>
    <name>PrintControllerAsset</name>
    <message>
        <source>Print batch &quot;%1&quot; complete.</source>
        <translation>Afdrukbatch “%1” voltooid.</translation>
    </message>
    <message>
        <source>%1 was not printed</source>
        <translation>%1 is niet afgedrukt</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Deze foto’s kunnen niet worden gelezen:</translation>
    </message>
</context>
<context>
    <name>PrintKind</name>
    <message>
        <source>Printing</source>
        <translation>Afdrukken</translation>
    </message>
    <message>
        <source>new batch</source>
        <translation>nieuwe batch</translation>
    </message>
    <message>
        <source>New batch &apos;%1&apos;</source>
        <translation>Nieuwe batch “%1”</translation>
    </message>
    <message>
        <source>The print batch could not be deleted because it contains items.</source>
        <translation>De afdrukbatch kon niet worden verwijderd omdat er items in staan.</translation>
    </message>
    <message>
        <source>Are you sure you want to delete this print batch?</source>
        <translation>Weet u zeker dat u deze afdrukbatch wilt verwijderen?</translation>
    </message>
</context>
<context>
    <name>PrintQueue</name>
    <message>
        <source>The print batch %1 can&apos;t be used: it isn&apos;t a print batch file.</source>
        <translation>De afdrukbatch %1 kan niet worden gebruikt: het is geen afdrukbatchbestand.</translation>
    </message>
    <message>
        <source>The print batch %1 can&apos;t be used: it was written by a newer version of the program.</source>
        <translation>De afdrukbatch %1 kan niet worden gebruikt: een nieuwere versie van het programma heeft deze geschreven.</translation>
    </message>
</context>
<context>
    <name>PrintQueueDialog</name>
    <message>
        <source>Print</source>
        <translation>Afdrukken</translation>
    </message>
    <message>
        <source>Pause</source>
        <translation>Pauzeren</translation>
    </message>
    <message>
        <source>Remove</source>
        <translation>Verwijderen</translation>
    </message>
    <message>
        <source>Print Settings</source>
        <translation>Afdrukinstellingen</translation>
    </message>
    <message>
        <source>Print Settings - %1</source>
        <translation>Afdrukinstellingen - %1</translation>
    </message>
    <message>
        <source>Page %1 of %2</source>
        <translation>Pagina %1 van %2</translation>
    </message>
    <message>
        <source>Contact Sheet</source>
        <translation>Contactblad</translation>
    </message>
    <message>
        <source>Rows by Columns</source>
        <translation>Rijen bij kolommen</translation>
    </message>
    <message>
        <source>Fixed Size</source>
        <translation>Vast formaat</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Aangepast</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Pagina’s</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Liggend</translation>
    </message>
    <message>
        <source>Left</source>
        <translation>Links</translation>
    </message>
    <message>
        <source>Top</source>
        <translation>Boven</translation>
    </message>
    <message>
        <source>Right</source>
        <translation>Rechts</translation>
    </message>
    <message>
        <source>Bottom</source>
        <translation>Onder</translation>
    </message>
    <message>
        <source>Paper</source>
        <translation>Papier</translation>
    </message>
    <message>
        <source>Margins (mm)</source>
        <translation>Marges (mm)</translation>
    </message>
    <message>
        <source>PDF File</source>
        <translation>PDF-bestand</translation>
    </message>
    <message>
        <source>Properties...</source>
        <translation>Eigenschappen...</translation>
    </message>
    <message>
        <source>Print to File</source>
        <translation>Afdrukken naar bestand</translation>
    </message>
    <message>
        <source>PDF files (*.pdf)</source>
        <translation>PDF-bestanden (*.pdf)</translation>
    </message>
    <message>
        <source> dpi</source>
        <translation> dpi</translation>
    </message>
    <message>
        <source>Presets...</source>
        <translation>Voorinstellingen...</translation>
    </message>
    <message>
        <source>Print each page as soon as it is full</source>
        <translation>Elke pagina afdrukken zodra die vol is</translation>
    </message>
    <message>
        <source>Printer</source>
        <translation>Printer</translation>
    </message>
    <message>
        <source>Resolution</source>
        <translation>Resolutie</translation>
    </message>
    <message>
        <source>Profile</source>
        <translation>Profiel</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Voorinstellingen</translation>
    </message>
    <message>
        <source>Batched</source>
        <translation>In batch</translation>
    </message>
    <message>
        <source>Ready to print</source>
        <translation>Klaar om af te drukken</translation>
    </message>
    <message>
        <source>printing</source>
        <translation>wordt afgedrukt</translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Hervatten</translation>
    </message>
    <message>
        <source>Printed:</source>
        <translation>Afgedrukt:</translation>
    </message>
</context>
<context>
    <name>ProfileChooser</name>
    <message>
        <source>Glintmark 2 only supports RGB color profiles.</source>
        <translation>Glintmark 2 ondersteunt alleen RGB-kleurprofielen.</translation>
    </message>
</context>
<context>
    <name>QObject</name>
    <message>
        <source>Problems opening lens profiles</source>
        <translation>Problemen bij openen van lensprofielen</translation>
    </message>
    <message>
        <source>Glintmark 2 is already running</source>
        <translation>Glintmark 2 is al gestart</translation>
    </message>
    <message>
        <source>Changes Not Saved</source>
        <translation>Wijzigingen niet opgeslagen</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved: their catalog is damaged, and the XMP files next to them can&apos;t be written. Please check that the disk with the photos is connected, not full and not write-protected.</source>
        <translation>Uw laatste wijzigingen aan foto’s kunnen niet worden opgeslagen: hun catalogus is beschadigd en de XMP-bestanden ernaast kunnen niet worden geschreven. Controleer of de schijf met de foto’s aanwezig, niet vol en niet tegen schrijven beveiligd is.</translation>
    </message>
    <message>
        <source>Your latest changes to photos can&apos;t be saved. Please check that the disk with their catalog is connected and not full.</source>
        <translation>Uw laatste wijzigingen aan foto’s kunnen niet worden opgeslagen. Controleer of de schijf met hun catalogus aanwezig en niet vol is.</translation>
    </message>
    <message>
        <source>Discard Changes</source>
        <translation>Wijzigingen weggooien</translation>
    </message>
    <message>
        <source>Unsupported Hardware</source>
        <translation>Niet-ondersteunde hardware</translation>
    </message>
    <message>
        <source>Glintmark 2 requires a CPU with %1 support.  This machine does not feature a compatible CPU.</source>
        <translation>Glintmark 2 vereist een CPU met ondersteuning voor %1. Deze computer heeft geen compatibele CPU.</translation>
    </message>
    <message>
        <source>Ready</source>
        <translation>Gereed</translation>
    </message>
    <message>
        <source>Initializing</source>
        <translation>Initialiseren</translation>
    </message>
    <message>
        <source>Starting Catalog Manager</source>
        <translation>Catalogusbeheer wordt gestart</translation>
    </message>
    <message>
        <source>Creating main window</source>
        <translation>Hoofdvenster wordt gemaakt</translation>
    </message>
    <message>
        <source>The file is write-protected.</source>
        <translation>Het bestand is tegen schrijven beveiligd.</translation>
    </message>
    <message>
        <source>%1 was changed by another program. It is kept as %2.</source>
        <translation>%1 is door een ander programma gewijzigd. Het bestand is bewaard als %2.</translation>
    </message>
    <message>
        <source>Unable to write XMP %1: %2</source>
        <translation>Kan XMP %1 niet schrijven: %2</translation>
    </message>
    <message>
        <source>RAW</source>
        <translation>RAW</translation>
    </message>
    <message>
        <source>All supported image types ( </source>
        <translation>Alle ondersteunde afbeeldingstypen ( </translation>
    </message>
    <message>
        <source>The file can&apos;t be opened.</source>
        <translation>Het bestand kan niet worden geopend.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a JPEG, or it is damaged.</source>
        <translation>Het bestand is geen JPEG of is beschadigd.</translation>
    </message>
    <message>
        <source>JPEG files with %1 color channels aren&apos;t supported.</source>
        <translation>JPEG-bestanden met %1 kleurkanalen worden niet ondersteund.</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>This kind of raw file isn&apos;t supported.</source>
        <translation>Dit type RAW-bestand wordt niet ondersteund.</translation>
    </message>
    <message>
        <source>The file can&apos;t be developed: %1</source>
        <translation>Het bestand kan niet worden ontwikkeld: %1</translation>
    </message>
    <message>
        <source>Pictures of %1 x %2 pixels aren&apos;t supported.</source>
        <translation>Afbeeldingen van %1 x %2 pixels worden niet ondersteund.</translation>
    </message>
    <message>
        <source>TIFF files with compression %1 aren&apos;t supported.</source>
        <translation>TIFF-bestanden met compressie %1 worden niet ondersteund.</translation>
    </message>
    <message>
        <source>Only TIFF files with 8 or 16 bits per channel are supported; this one has %1.</source>
        <translation>Alleen TIFF-bestanden met 8 of 16 bits per kanaal worden ondersteund; dit bestand heeft er %1.</translation>
    </message>
    <message>
        <source>Only TIFF files with three channels (red, green and blue) are supported.</source>
        <translation>Alleen TIFF-bestanden met drie kanalen (rood, groen en blauw) worden ondersteund.</translation>
    </message>
    <message>
        <source>Tiled TIFF files aren&apos;t supported.</source>
        <translation>TIFF-bestanden met tegels worden niet ondersteund.</translation>
    </message>
    <message>
        <source>The file isn&apos;t a TIFF, or it is damaged.</source>
        <translation>Het bestand is geen TIFF of is beschadigd.</translation>
    </message>
    <message>
        <source>The file is damaged: it ends before the end of the image.</source>
        <translation>Het bestand is beschadigd: het eindigt vóór het einde van de afbeelding.</translation>
    </message>
    <message>
        <source>TIFF</source>
        <translation>TIFF</translation>
    </message>
    <message>
        <source>Disk Full</source>
        <translation>Schijf vol</translation>
    </message>
    <message>
        <source>The disk with %1 is full. Changes to the photo that is shown are kept in memory and saved as soon as there is space. Until then, nothing else can be changed there.</source>
        <translation>De schijf met %1 is vol. Wijzigingen aan de getoonde foto blijven in het geheugen en worden opgeslagen zodra er ruimte is. Tot dan kan daar niets anders worden gewijzigd.</translation>
    </message>
    <message>
        <source>Catalog in Use</source>
        <translation>Catalogus in gebruik</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) is currently being used by another copy of Glintmark 2 %4 and cannot be opened.  If you know that the other station no longer requires this catalog, you can manually remove the following lock file:
%5.</source>
        <translation>De catalogus %1 (%2:%3) wordt nu gebruikt door een ander exemplaar van Glintmark 2 %4 en kan niet worden geopend. Als u zeker weet dat het andere station deze catalogus niet meer nodig heeft, kunt u dit vergrendelingsbestand handmatig verwijderen:
%5.</translation>
    </message>
    <message>
        <source>Catalog Unavailable</source>
        <translation>Catalogus niet beschikbaar</translation>
    </message>
    <message>
        <source>The catalog: %1 (%2:%3) cannot be locked and will not be opened.</source>
        <translation>De catalogus %1 (%2:%3) kan niet worden vergrendeld en wordt niet geopend.</translation>
    </message>
    <message>
        <source>Previews</source>
        <translation>Voorbeelden</translation>
    </message>
    <message>
        <source>Creating previews</source>
        <translation>Voorbeelden worden gemaakt</translation>
    </message>
    <message>
        <source>Catalog Update</source>
        <translation>Catalogusupdate</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) needs to be updated. The catalog will not be available until the update is performed. Update now?</source>
        <translation>De catalogus “%1” (%2) moet worden bijgewerkt. Tot die tijd is de catalogus niet beschikbaar. Nu bijwerken?</translation>
    </message>
    <message>
        <source>Scheduled cache cleaning</source>
        <translation>Geplande cacheopschoning</translation>
    </message>
    <message>
        <source>Updated Catalog</source>
        <translation>Catalogus bijgewerkt</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) was last used by a newer version of Glintmark.  The updated catalog cannot be opened with this version of Glintmark.</source>
        <translation>De catalogus “%1” (%2) is het laatst gebruikt door een nieuwere versie van Glintmark. De bijgewerkte catalogus kan niet met deze versie van Glintmark worden geopend.</translation>
    </message>
    <message>
        <source>Incompatible Catalog</source>
        <translation>Incompatibele catalogus</translation>
    </message>
    <message>
        <source>The catalog &apos;%1&apos; (%2) is not compatible with this version and will not be opened.</source>
        <translation>De catalogus “%1” (%2) is niet compatibel met deze versie en wordt niet geopend.</translation>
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
        <translation>DNG-RAW-bestanden ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>Fuji-RAW-bestanden ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>Kodak-RAW-bestanden ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>Minolta-RAW-bestanden ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>Panasonic-RAW-bestanden ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>Panasonic-RAW-bestanden ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>Samsung-RAW-bestanden ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>Algemene TIFF-bestanden ( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>Algemene JPEG-bestanden ( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>Sony-RAW-bestanden ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>Pentax/Samsung-RAW-bestanden ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>Sony-RAW-bestanden ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>Olympus-RAW-bestanden ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>Canon-RAW-bestanden ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>Canon-RAW-bestanden ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>Nikon-RAW-bestanden ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Invalid image size</source>
        <translation>Ongeldige afbeeldingsgrootte</translation>
    </message>
    <message>
        <source>Filename</source>
        <translation>Bestandsnaam</translation>
    </message>
    <message>
        <source>Full Filename</source>
        <translation>Volledige bestandsnaam</translation>
    </message>
    <message>
        <source>Misc</source>
        <translation>Diversen</translation>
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
        <translation>Merk</translation>
    </message>
    <message>
        <source>Model</source>
        <translation>Model</translation>
    </message>
    <message>
        <source>File Type</source>
        <translation>Bestandstype</translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breedte</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hoogte</translation>
    </message>
    <message>
        <source>Date Time</source>
        <translation>Datum en tijd</translation>
    </message>
    <message>
        <source>Original Date Time</source>
        <translation>Datum en tijd van opname</translation>
    </message>
    <message>
        <source>Digitized Date Time</source>
        <translation>Datum en tijd van digitalisering</translation>
    </message>
    <message>
        <source>Copyright</source>
        <translation>Copyright</translation>
    </message>
    <message>
        <source>Description</source>
        <translation>Beschrijving</translation>
    </message>
    <message>
        <source>Software</source>
        <translation>Software</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flits</translation>
    </message>
    <message>
        <source>Resolution Unit</source>
        <translation>Resolutie-eenheid</translation>
    </message>
    <message>
        <source>Orientation</source>
        <translation>Oriëntatie</translation>
    </message>
    <message>
        <source>X-Resolution</source>
        <translation>X-resolutie</translation>
    </message>
    <message>
        <source>Y-Resolution</source>
        <translation>Y-resolutie</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Sluitertijd</translation>
    </message>
    <message>
        <source>Shutter Speed Value</source>
        <translation>Sluitertijdwaarde</translation>
    </message>
    <message>
        <source>Aperture</source>
        <translation>Diafragma</translation>
    </message>
    <message>
        <source>Aperture Value</source>
        <translation>Diafragmawaarde</translation>
    </message>
    <message>
        <source>Max Aperture</source>
        <translation>Max. diafragma</translation>
    </message>
    <message>
        <source>Max Aperture Value</source>
        <translation>Max. diafragmawaarde</translation>
    </message>
    <message>
        <source>Exposure Bias</source>
        <translation>Belichtingscorrectie</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Brandpuntsafstand</translation>
    </message>
    <message>
        <source>Exposure Index</source>
        <translation>Belichtingsindex</translation>
    </message>
    <message>
        <source>Light Source</source>
        <translation>Lichtbron</translation>
    </message>
    <message>
        <source>Brightness Value</source>
        <translation>Helderheidswaarde</translation>
    </message>
    <message>
        <source>Sense Method</source>
        <translation>Sensormethode</translation>
    </message>
    <message>
        <source>Scene Type</source>
        <translation>Scènetype</translation>
    </message>
    <message>
        <source>Scene Capture Type</source>
        <translation>Scèneopnametype</translation>
    </message>
    <message>
        <source>Exposure Mode</source>
        <translation>Belichtingsmodus</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Witbalans</translation>
    </message>
    <message>
        <source>35 mm Focal Length</source>
        <translation>Brandpuntsafstand (35 mm)</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contrast</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Verzadiging</translation>
    </message>
    <message>
        <source>Subject Distance</source>
        <translation>Onderwerpsafstand</translation>
    </message>
    <message>
        <source>AF Mode</source>
        <translation>AF-modus</translation>
    </message>
    <message>
        <source>Flash Mode</source>
        <translation>Flitsmodus</translation>
    </message>
    <message>
        <source>Macro</source>
        <translation>Macro</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Lichtmeetmodus</translation>
    </message>
    <message>
        <source>Sharpening</source>
        <translation>Verscherping</translation>
    </message>
    <message>
        <source>Color Mode</source>
        <translation>Kleurmodus</translation>
    </message>
    <message>
        <source>Flash Type</source>
        <translation>Flitstype</translation>
    </message>
    <message>
        <source>Max Focal Length</source>
        <translation>Max. brandpuntsafstand</translation>
    </message>
    <message>
        <source>Min Focal Length</source>
        <translation>Min. brandpuntsafstand</translation>
    </message>
    <message>
        <source>ISO Rating</source>
        <translation>ISO-waarde</translation>
    </message>
    <message>
        <source>Lens</source>
        <translation>Lens</translation>
    </message>
    <message>
        <source>Lens ID</source>
        <translation>Lens-ID</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Witbalansmodus</translation>
    </message>
    <message>
        <source>Tone</source>
        <translation>Toon</translation>
    </message>
    <message>
        <source>Focal Length Unit</source>
        <translation>Eenheid van brandpuntsafstand</translation>
    </message>
    <message>
        <source>Focal X Res</source>
        <translation>Brandvlak-X-res.</translation>
    </message>
    <message>
        <source>Focal X Res Rational</source>
        <translation>Brandvlak-X-res. (breuk)</translation>
    </message>
    <message>
        <source>Focal Y Res</source>
        <translation>Brandvlak-Y-res.</translation>
    </message>
    <message>
        <source>Focal Y Res Rational</source>
        <translation>Brandvlak-Y-res. (breuk)</translation>
    </message>
    <message>
        <source>Jpeg Offset</source>
        <translation>JPEG-offset</translation>
    </message>
    <message>
        <source>Jpeg Length</source>
        <translation>JPEG-lengte</translation>
    </message>
    <message>
        <source>Bit Depth</source>
        <translation>Bitdiepte</translation>
    </message>
    <message>
        <source>Compression</source>
        <translation>Compressie</translation>
    </message>
    <message>
        <source>Sub Second Time</source>
        <translation>Subseconden</translation>
    </message>
    <message>
        <source>Sub Second Time Original</source>
        <translation>Subseconden van opname</translation>
    </message>
    <message>
        <source>Sub Second Time Digitized</source>
        <translation>Subseconden van digitalisering</translation>
    </message>
    <message>
        <source>EXIF Width</source>
        <translation>EXIF-breedte</translation>
    </message>
    <message>
        <source>EXIF Height</source>
        <translation>EXIF-hoogte</translation>
    </message>
    <message>
        <source>GPS Version</source>
        <translation>GPS-versie</translation>
    </message>
    <message>
        <source>GPS Latitude Ref</source>
        <translation>GPS-breedtegraadref.</translation>
    </message>
    <message>
        <source>GPS Latitude</source>
        <translation>GPS-breedtegraad</translation>
    </message>
    <message>
        <source>GPS Longitude Ref</source>
        <translation>GPS-lengtegraadref.</translation>
    </message>
    <message>
        <source>GPS Longitude</source>
        <translation>GPS-lengtegraad</translation>
    </message>
    <message>
        <source>GPS Altitude Ref</source>
        <translation>GPS-hoogteref.</translation>
    </message>
    <message>
        <source>GPS Altitude</source>
        <translation>GPS-hoogte</translation>
    </message>
    <message>
        <source>GPS Time</source>
        <translation>GPS-tijd</translation>
    </message>
    <message>
        <source>GPS Timestamp from EXIF</source>
        <translation>GPS-tijdstempel uit EXIF</translation>
    </message>
    <message>
        <source>GPS Satellites</source>
        <translation>GPS-satellieten</translation>
    </message>
    <message>
        <source>GPS Status</source>
        <translation>GPS-status</translation>
    </message>
    <message>
        <source>GPS Measure Mode</source>
        <translation>GPS-meetmodus</translation>
    </message>
    <message>
        <source>GPS Date</source>
        <translation>GPS-datum</translation>
    </message>
    <message>
        <source>GPS Geodetic Survey Data</source>
        <translation>Geodetische GPS-gegevens</translation>
    </message>
    <message>
        <source>Name of the GPS Area</source>
        <translation>Naam van het GPS-gebied</translation>
    </message>
    <message>
        <source>Name of the method used for detecting location</source>
        <translation>Naam van de methode voor plaatsbepaling</translation>
    </message>
    <message>
        <source>nogroup</source>
        <translation>nogroup</translation>
    </message>
    <message>
        <source>Color Management</source>
        <translation>Kleurbeheer</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Belichting</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Rotatie</translation>
    </message>
    <message>
        <source>Noise Reduction</source>
        <translation>Ruisonderdrukking</translation>
    </message>
    <message>
        <source>Noise Removal</source>
        <translation>Ruisverwijdering</translation>
    </message>
    <message>
        <source>Color Balance</source>
        <translation>Kleurbalans</translation>
    </message>
    <message>
        <source>Layers</source>
        <translation>Lagen</translation>
    </message>
    <message>
        <source>Selective Color</source>
        <translation>Selectieve kleur</translation>
    </message>
    <message>
        <source>Curves</source>
        <translation>Curven</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Bijsnijden</translation>
    </message>
    <message>
        <source>Lens Correction</source>
        <translation>Lenscorrectie</translation>
    </message>
    <message>
        <source>Mirror</source>
        <translation>Spiegelen</translation>
    </message>
    <message>
        <source>RAW Noise</source>
        <translation>RAW-ruis</translation>
    </message>
    <message>
        <source>Local Contrast</source>
        <translation>Lokaal contrast</translation>
    </message>
    <message>
        <source>Color Profiling</source>
        <translation>Kleurprofilering</translation>
    </message>
    <message>
        <source>Redeye</source>
        <translation>Rode ogen</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Metadata</translation>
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
        <translation>versie</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Versie</translation>
    </message>
    <message>
        <source>Color Management Mode</source>
        <translation>Kleurbeheermodus</translation>
    </message>
    <message>
        <source>Color Management Mode:&lt;br&gt;None = Linear&lt;br&gt;ICC Profiled mode = ICC Working space proofed per your monitor profile(Recommended)</source>
        <translation>Kleurbeheermodus:&lt;br&gt;Geen = lineair&lt;br&gt;ICC-profiel = ICC-werkruimte met proef voor uw monitorprofiel (aanbevolen)</translation>
    </message>
    <message>
        <source>Working Space</source>
        <translation>Werkruimte</translation>
    </message>
    <message>
        <source>Color space used internally.&lt;br&gt; Images will be tagged and saved in this color space.</source>
        <translation>Intern gebruikte kleurruimte.&lt;br&gt; Afbeeldingen worden in deze kleurruimte gelabeld en opgeslagen.</translation>
    </message>
    <message>
        <source>Enable Auto White Balance</source>
        <translation>Automatische witbalans inschakelen</translation>
    </message>
    <message>
        <source>Enable alternate white balance</source>
        <translation>Alternatieve witbalans inschakelen</translation>
    </message>
    <message>
        <source>White Balance Preset</source>
        <translation>Witbalansvoorinstelling</translation>
    </message>
    <message>
        <source>Alternate white balance setting</source>
        <translation>Alternatieve witbalansinstelling</translation>
    </message>
    <message>
        <source>Auto-Level</source>
        <translation>Autoniveaus</translation>
    </message>
    <message>
        <source>Autoleveling</source>
        <translation>Automatische niveaus</translation>
    </message>
    <message>
        <source>Auto-Level Shadow Value</source>
        <translation>Autoniveaus: schaduwwaarde</translation>
    </message>
    <message>
        <source>Shadow clip percentage</source>
        <translation>Percentage afgekapte schaduwen</translation>
    </message>
    <message>
        <source>Auto-Level Highlight Value</source>
        <translation>Autoniveaus: hooglichtwaarde</translation>
    </message>
    <message>
        <source>Highlight clip percentage</source>
        <translation>Percentage afgekapte hooglichten</translation>
    </message>
    <message>
        <source>Exposure Adjustment</source>
        <translation>Belichtingsaanpassing</translation>
    </message>
    <message>
        <source>Exposure Value</source>
        <translation>Belichtingswaarde</translation>
    </message>
    <message>
        <source>Highlight Recovery Value</source>
        <translation>Waarde hooglichtherstel</translation>
    </message>
    <message>
        <source>Highlight Recovery value</source>
        <translation>Waarde van hooglichtherstel</translation>
    </message>
    <message>
        <source>Highlight Recovery Threshold</source>
        <translation>Drempel hooglichtherstel</translation>
    </message>
    <message>
        <source>Highlight recovery threshold&lt;br&gt;Adjust HR algorithm to account for camera variance.</source>
        <translation>Drempel van hooglichtherstel&lt;br&gt;Past het algoritme aan verschillen tussen camera’s aan.</translation>
    </message>
    <message>
        <source>Black Point</source>
        <translation>Zwartpunt</translation>
    </message>
    <message>
        <source>Fill Light Value</source>
        <translation>Waarde invullicht</translation>
    </message>
    <message>
        <source>Strength of the fill light</source>
        <translation>Sterkte van het invullicht</translation>
    </message>
    <message>
        <source>Fill Light Range</source>
        <translation>Bereik invullicht</translation>
    </message>
    <message>
        <source>Range of the effect of the fill light.</source>
        <translation>Bereik waarin het invullicht werkt.</translation>
    </message>
    <message>
        <source>Auto Rotate</source>
        <translation>Automatisch draaien</translation>
    </message>
    <message>
        <source>Image Rotation</source>
        <translation>Afbeeldingsrotatie</translation>
    </message>
    <message>
        <source>Rotate Angle</source>
        <translation>Rotatiehoek</translation>
    </message>
    <message>
        <source>Free Rotation</source>
        <translation>Vrije rotatie</translation>
    </message>
    <message>
        <source>Sensitivity</source>
        <translation>Gevoeligheid</translation>
    </message>
    <message>
        <source>Determines the threshold for sharpening edges</source>
        <translation>Bepaalt de drempel voor het verscherpen van randen</translation>
    </message>
    <message>
        <source>Sharpening Level</source>
        <translation>Verscherpingsniveau</translation>
    </message>
    <message>
        <source>Amount of sharpening</source>
        <translation>Hoeveelheid verscherping</translation>
    </message>
    <message>
        <source>Perform image sharpening</source>
        <translation>De afbeelding verscherpen</translation>
    </message>
    <message>
        <source>Enable Noise Reduction</source>
        <translation>Ruisonderdrukking inschakelen</translation>
    </message>
    <message>
        <source>Auto Profile</source>
        <translation>Autoprofiel</translation>
    </message>
    <message>
        <source>Automatically create a profile for the image.&lt;br&gt;The profile is NOT saved.</source>
        <translation>Automatisch een profiel voor de afbeelding maken.&lt;br&gt;Het profiel wordt NIET opgeslagen.</translation>
    </message>
    <message>
        <source>Profile Name</source>
        <translation>Profielnaam</translation>
    </message>
    <message>
        <source>Name of the noise profile to use (if Auto Profile is off).</source>
        <translation>Naam van het te gebruiken ruisprofiel (als Autoprofiel uit is).</translation>
    </message>
    <message>
        <source>noisereduction</source>
        <translation>noisereduction</translation>
    </message>
    <message>
        <source>Turbo Mode</source>
        <translation>Turbomodus</translation>
    </message>
    <message>
        <source>Enable Turbo Mode.&lt;br&gt;A faster processing mode that results in a slightly lower quality result.</source>
        <translation>Turbomodus inschakelen.&lt;br&gt;Een snellere verwerking met een iets lagere kwaliteit.</translation>
    </message>
    <message>
        <source>Coarse Processing</source>
        <translation>Grove verwerking</translation>
    </message>
    <message>
        <source>Enable coarse noise processing.</source>
        <translation>Grove ruisverwerking inschakelen.</translation>
    </message>
    <message>
        <source>Luma Strength</source>
        <translation>Lumasterkte</translation>
    </message>
    <message>
        <source>Luma Smoothness</source>
        <translation>Lumagladheid</translation>
    </message>
    <message>
        <source>Luma Contrast</source>
        <translation>Lumacontrast</translation>
    </message>
    <message>
        <source>Chroma Strength</source>
        <translation>Chromasterkte</translation>
    </message>
    <message>
        <source>Chroma Smoothness</source>
        <translation>Chromagladheid</translation>
    </message>
    <message>
        <source>Chroma Contrast</source>
        <translation>Chromacontrast</translation>
    </message>
    <message>
        <source>Unsharp Mask Amount</source>
        <translation>Hoeveelheid onscherpmasker</translation>
    </message>
    <message>
        <source>Unsharp Mask Radius</source>
        <translation>Straal van onscherpmasker</translation>
    </message>
    <message>
        <source>Automatic tint correction</source>
        <translation>Automatische tintcorrectie</translation>
    </message>
    <message>
        <source>Enable Noise Removal</source>
        <translation>Ruisverwijdering inschakelen</translation>
    </message>
    <message>
        <source>Preset</source>
        <translation>Voorinstelling</translation>
    </message>
    <message>
        <source>The preset of noise removal</source>
        <translation>De voorinstelling van ruisverwijdering</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Sterkte</translation>
    </message>
    <message>
        <source>The reduction of noise</source>
        <translation>De vermindering van ruis</translation>
    </message>
    <message>
        <source>Details</source>
        <translation>Details</translation>
    </message>
    <message>
        <source>The clarity of edge</source>
        <translation>De duidelijkheid van randen</translation>
    </message>
    <message>
        <source>Red Level</source>
        <translation>Roodniveau</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Green Level</source>
        <translation>Groenniveau</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Blue Level</source>
        <translation>Blauwniveau</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Kleurtoon</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Levendigheid</translation>
    </message>
    <message>
        <source>Use HSL</source>
        <translation>HSL gebruiken</translation>
    </message>
    <message>
        <source>Use the HSL color space.</source>
        <translation>De HSL-kleurruimte gebruiken.</translation>
    </message>
    <message>
        <source>Use HSV</source>
        <translation>HSV gebruiken</translation>
    </message>
    <message>
        <source>Use the HSV color space.</source>
        <translation>De HSV-kleurruimte gebruiken.</translation>
    </message>
    <message>
        <source>Invert Layers</source>
        <translation>Lagen omkeren</translation>
    </message>
    <message>
        <source>Invert layer, applying settings outside the currently selected regions</source>
        <translation>Laag omkeren: instellingen buiten de geselecteerde gebieden toepassen</translation>
    </message>
    <message>
        <source>Layer Opacity</source>
        <translation>Laagdekking</translation>
    </message>
    <message>
        <source>Transparency of the layer</source>
        <translation>Doorzichtigheid van de laag</translation>
    </message>
    <message>
        <source>Color Correction</source>
        <translation>Kleurcorrectie</translation>
    </message>
    <message>
        <source>Selective Color Data Settings</source>
        <translation>Instellingen van selectievekleurgegevens</translation>
    </message>
    <message>
        <source>Apply Curves</source>
        <translation>Curven toepassen</translation>
    </message>
    <message>
        <source>Curve Points</source>
        <translation>Curvepunten</translation>
    </message>
    <message>
        <source>Number of curve points</source>
        <translation>Aantal curvepunten</translation>
    </message>
    <message>
        <source>Curves Y Points</source>
        <translation>Curven: Y-punten</translation>
    </message>
    <message>
        <source>Curve Y points</source>
        <translation>Y-punten van curve</translation>
    </message>
    <message>
        <source>Curves X Points</source>
        <translation>Curven: X-punten</translation>
    </message>
    <message>
        <source>Curve X points</source>
        <translation>X-punten van curve</translation>
    </message>
    <message>
        <source>Curves Gamma Points</source>
        <translation>Curven: gammapunten</translation>
    </message>
    <message>
        <source>Gamma points</source>
        <translation>Gammapunten</translation>
    </message>
    <message>
        <source>Curves Output Min Level</source>
        <translation>Curven: min. uitvoerniveau</translation>
    </message>
    <message>
        <source>Output min level</source>
        <translation>Min. uitvoerniveau</translation>
    </message>
    <message>
        <source>Curves Input Min Level</source>
        <translation>Curven: min. invoerniveau</translation>
    </message>
    <message>
        <source>Input min level</source>
        <translation>Min. invoerniveau</translation>
    </message>
    <message>
        <source>Curves Input Max Level</source>
        <translation>Curven: max. invoerniveau</translation>
    </message>
    <message>
        <source>Input max level</source>
        <translation>Max. invoerniveau</translation>
    </message>
    <message>
        <source>Curves Output Max Level</source>
        <translation>Curven: max. uitvoerniveau</translation>
    </message>
    <message>
        <source>Output max level</source>
        <translation>Max. uitvoerniveau</translation>
    </message>
    <message>
        <source>Color Temperature</source>
        <translation>Kleurtemperatuur</translation>
    </message>
    <message>
        <source>Color Tint</source>
        <translation>Kleurtint</translation>
    </message>
    <message>
        <source>Enable Cropping</source>
        <translation>Bijsnijden inschakelen</translation>
    </message>
    <message>
        <source>Enable cropping</source>
        <translation>Bijsnijden inschakelen</translation>
    </message>
    <message>
        <source>Lock Aspect</source>
        <translation>Verhouding vergrendelen</translation>
    </message>
    <message>
        <source>Lock the current aspect ratio</source>
        <translation>De huidige verhouding vergrendelen</translation>
    </message>
    <message>
        <source>Crop Type</source>
        <translation>Uitsnedetype</translation>
    </message>
    <message>
        <source>Crop to pixel size or aspect ratio</source>
        <translation>Bijsnijden op pixelmaat of verhouding</translation>
    </message>
    <message>
        <source>Crop Left</source>
        <translation>Uitsnede links</translation>
    </message>
    <message>
        <source>Location of the left side of the crop in resolution independent coordinates</source>
        <translation>Plaats van de linkerkant van de uitsnede in resolutieonafhankelijke coördinaten</translation>
    </message>
    <message>
        <source>Crop Top</source>
        <translation>Uitsnede boven</translation>
    </message>
    <message>
        <source>Location of the top of the crop in resolution independent coordinates</source>
        <translation>Plaats van de bovenkant van de uitsnede in resolutieonafhankelijke coördinaten</translation>
    </message>
    <message>
        <source>Crop Height</source>
        <translation>Uitsnedehoogte</translation>
    </message>
    <message>
        <source>Height of the crop</source>
        <translation>Hoogte van de uitsnede</translation>
    </message>
    <message>
        <source>Crop Width</source>
        <translation>Uitsnedebreedte</translation>
    </message>
    <message>
        <source>Width of the crop</source>
        <translation>Breedte van de uitsnede</translation>
    </message>
    <message>
        <source>Pixels Per Unit</source>
        <translation>Pixels per eenheid</translation>
    </message>
    <message>
        <source>Crop pixels per unit</source>
        <translation>Pixels per eenheid van de uitsnede</translation>
    </message>
    <message>
        <source>Crop Sticky X</source>
        <translation>Uitsnede vast X</translation>
    </message>
    <message>
        <source>Crop Sticky Y</source>
        <translation>Uitsnede vast Y</translation>
    </message>
    <message>
        <source>Crop Preset</source>
        <translation>Uitsnedevoorinstelling</translation>
    </message>
    <message>
        <source>Crop Menu Setting</source>
        <translation>Menu-instelling uitsnede</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Datum</translation>
    </message>
    <message>
        <source>Digitized Date</source>
        <translation>Datum van digitalisering</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titel</translation>
    </message>
    <message>
        <source>Priority</source>
        <translation>Prioriteit</translation>
    </message>
    <message>
        <source>Category</source>
        <translation>Categorie</translation>
    </message>
    <message>
        <source>Supp. Category</source>
        <translation>Extra categorie</translation>
    </message>
    <message>
        <source>Creator</source>
        <translation>Maker</translation>
    </message>
    <message>
        <source>Creator&apos;s Job Title</source>
        <translation>Functie van maker</translation>
    </message>
    <message>
        <source>Credit</source>
        <translation>Bronvermelding</translation>
    </message>
    <message>
        <source>Caption</source>
        <translation>Bijschrift</translation>
    </message>
    <message>
        <source>Caption Writer</source>
        <translation>Schrijver van bijschrift</translation>
    </message>
    <message>
        <source>City</source>
        <translation>Plaats</translation>
    </message>
    <message>
        <source>State</source>
        <translation>Provincie/staat</translation>
    </message>
    <message>
        <source>Country</source>
        <translation>Land</translation>
    </message>
    <message>
        <source>Country Code</source>
        <translation>Landcode</translation>
    </message>
    <message>
        <source>Headline</source>
        <translation>Kop</translation>
    </message>
    <message>
        <source>Instructions</source>
        <translation>Instructies</translation>
    </message>
    <message>
        <source>Job ID</source>
        <translation>Taak-ID</translation>
    </message>
    <message>
        <source>Source</source>
        <translation>Bron</translation>
    </message>
    <message>
        <source>Subject</source>
        <translation>Onderwerp</translation>
    </message>
    <message>
        <source>Int. Genre</source>
        <translation>Int. genre</translation>
    </message>
    <message>
        <source>Creator&apos;s City</source>
        <translation>Plaats van maker</translation>
    </message>
    <message>
        <source>Creator&apos;s Country</source>
        <translation>Land van maker</translation>
    </message>
    <message>
        <source>Creator&apos;s Address</source>
        <translation>Adres van maker</translation>
    </message>
    <message>
        <source>Creator&apos;s Postal Code</source>
        <translation>Postcode van maker</translation>
    </message>
    <message>
        <source>Creator&apos;s State</source>
        <translation>Provincie/staat van maker</translation>
    </message>
    <message>
        <source>Creator&apos;s Email</source>
        <translation>E-mail van maker</translation>
    </message>
    <message>
        <source>Creator&apos;s Phone</source>
        <translation>Telefoon van maker</translation>
    </message>
    <message>
        <source>Creator&apos;s Website</source>
        <translation>Website van maker</translation>
    </message>
    <message>
        <source>Usage Terms</source>
        <translation>Gebruiksvoorwaarden</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Locatie</translation>
    </message>
    <message>
        <source>Subject Code</source>
        <translation>Onderwerpcode</translation>
    </message>
    <message>
        <source>Scene</source>
        <translation>Scène</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Keuze</translation>
    </message>
    <message>
        <source>Image has been tagged</source>
        <translation>Afbeelding is gemarkeerd</translation>
    </message>
    <message>
        <source>Keyword List</source>
        <translation>Trefwoordenlijst</translation>
    </message>
    <message>
        <source>&lt;h3&gt;Keyword List&lt;/h3&gt;&lt;p&gt;Shows keywords from all selected versions.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#8DB98D&apos;&gt;green&lt;/font&gt; are applied to only the active version.&lt;/p&gt;&lt;p&gt;Keywords in &lt;font color=&apos;#BC8B8D&apos;&gt;red&lt;/font&gt; are applied to only some of the selected versions.&lt;/p&gt;</source>
        <translation>&lt;h3&gt;Trefwoordenlijst&lt;/h3&gt;&lt;p&gt;Toont trefwoorden van alle geselecteerde versies.&lt;/p&gt;&lt;p&gt;Trefwoorden in het &lt;font color=&apos;#8DB98D&apos;&gt;groen&lt;/font&gt; gelden alleen voor de actieve versie.&lt;/p&gt;&lt;p&gt;Trefwoorden in het &lt;font color=&apos;#BC8B8D&apos;&gt;rood&lt;/font&gt; gelden alleen voor sommige geselecteerde versies.&lt;/p&gt;</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Waardering</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Label</translation>
    </message>
    <message>
        <source>Enable Lens Correction</source>
        <translation>Lenscorrectie inschakelen</translation>
    </message>
    <message>
        <source>Enable lens correction</source>
        <translation>Lenscorrectie inschakelen</translation>
    </message>
    <message>
        <source>3rd order coefficient (a)</source>
        <translation>3e-ordecoëfficiënt (a)</translation>
    </message>
    <message>
        <source>Third order radial correction coefficient</source>
        <translation>Radiale correctiecoëfficiënt van de derde orde</translation>
    </message>
    <message>
        <source>2nd order coefficient (b)</source>
        <translation>2e-ordecoëfficiënt (b)</translation>
    </message>
    <message>
        <source>Second order radial correction coefficient</source>
        <translation>Radiale correctiecoëfficiënt van de tweede orde</translation>
    </message>
    <message>
        <source>1st order coefficient (c)</source>
        <translation>1e-ordecoëfficiënt (c)</translation>
    </message>
    <message>
        <source>First order radial correction coefficient</source>
        <translation>Radiale correctiecoëfficiënt van de eerste orde</translation>
    </message>
    <message>
        <source>Resize</source>
        <translation>Formaat wijzigen</translation>
    </message>
    <message>
        <source>Resize the image to prevent blank edges</source>
        <translation>Het formaat van de afbeelding wijzigen om lege randen te voorkomen</translation>
    </message>
    <message>
        <source>Focal length to use for the correction</source>
        <translation>Brandpuntsafstand voor de correctie</translation>
    </message>
    <message>
        <source>Enable CA Correction</source>
        <translation>CA-correctie inschakelen</translation>
    </message>
    <message>
        <source>Enable chromatic aberration correction.</source>
        <translation>Correctie van chromatische aberratie inschakelen.</translation>
    </message>
    <message>
        <source>CA: Red/Cyan shift</source>
        <translation>CA: rood/cyaan-verschuiving</translation>
    </message>
    <message>
        <source>Adjust red channel to correct red or cyan fringes.</source>
        <translation>Het rode kanaal aanpassen om rode of cyaan randen te corrigeren.</translation>
    </message>
    <message>
        <source>CA: Blue/Yellow shift</source>
        <translation>CA: blauw/geel-verschuiving</translation>
    </message>
    <message>
        <source>Adjust blue channel to correct blue or yellow fringes.</source>
        <translation>Het blauwe kanaal aanpassen om blauwe of gele randen te corrigeren.</translation>
    </message>
    <message>
        <source>Enable Vignette</source>
        <translation>Vignet inschakelen</translation>
    </message>
    <message>
        <source>Enable vignette</source>
        <translation>Vignet inschakelen</translation>
    </message>
    <message>
        <source>Vignette Radius</source>
        <translation>Straal van vignet</translation>
    </message>
    <message>
        <source>Set the edge of the vignette area</source>
        <translation>De rand van het vignetgebied instellen</translation>
    </message>
    <message>
        <source>Vignette Amount</source>
        <translation>Hoeveelheid vignet</translation>
    </message>
    <message>
        <source>The darkness of the vignette</source>
        <translation>De donkerheid van het vignet</translation>
    </message>
    <message>
        <source>Camera Manufacturer</source>
        <translation>Camerafabrikant</translation>
    </message>
    <message>
        <source>Camera Model</source>
        <translation>Cameramodel</translation>
    </message>
    <message>
        <source>Lens Name</source>
        <translation>Lensnaam</translation>
    </message>
    <message>
        <source>GPS Timestamp</source>
        <translation>GPS-tijdstempel</translation>
    </message>
    <message>
        <source>GPS Date Stamp</source>
        <translation>GPS-datumstempel</translation>
    </message>
    <message>
        <source>GPS Map Datum</source>
        <translation>GPS-kaartdatum</translation>
    </message>
    <message>
        <source>GPS Area Name</source>
        <translation>GPS-gebiedsnaam</translation>
    </message>
    <message>
        <source>GPS Processing</source>
        <translation>GPS-verwerking</translation>
    </message>
    <message>
        <source>Enable Mirror</source>
        <translation>Spiegelen inschakelen</translation>
    </message>
    <message>
        <source>Invert</source>
        <translation>Omkeren</translation>
    </message>
    <message>
        <source>Enable Invert</source>
        <translation>Omkeren inschakelen</translation>
    </message>
    <message>
        <source>RAW De-Noise Enabled</source>
        <translation>RAW-ruisonderdrukking ingeschakeld</translation>
    </message>
    <message>
        <source>Enable RAW De-Noise</source>
        <translation>RAW-ruisonderdrukking inschakelen</translation>
    </message>
    <message>
        <source>RAW Noise Smoothing Enabled</source>
        <translation>RAW-ruisafvlakking ingeschakeld</translation>
    </message>
    <message>
        <source>Enable RAW Noise Smoothing</source>
        <translation>RAW-ruisafvlakking inschakelen</translation>
    </message>
    <message>
        <source>RAW De-Noise Threshold</source>
        <translation>Drempel RAW-ruisonderdrukking</translation>
    </message>
    <message>
        <source>RAW De-Noise activation threshold</source>
        <translation>Activeringsdrempel van RAW-ruisonderdrukking</translation>
    </message>
    <message>
        <source>RAW De-Noise Blending</source>
        <translation>Menging RAW-ruisonderdrukking</translation>
    </message>
    <message>
        <source>RAW De-Noise activation lower blend limit</source>
        <translation>Ondergrens van de menging bij RAW-ruisonderdrukking</translation>
    </message>
    <message>
        <source>Local Contrast Enabled</source>
        <translation>Lokaal contrast ingeschakeld</translation>
    </message>
    <message>
        <source>Enable Local Contrast</source>
        <translation>Lokaal contrast inschakelen</translation>
    </message>
    <message>
        <source>Local Contrast Radius</source>
        <translation>Straal lokaal contrast</translation>
    </message>
    <message>
        <source>Local Contrast Strength</source>
        <translation>Sterkte lokaal contrast</translation>
    </message>
    <message>
        <source>Local Contrast Debug</source>
        <translation>Debug lokaal contrast</translation>
    </message>
    <message>
        <source>Enable Local Contrast Debug Image</source>
        <translation>Debugafbeelding voor lokaal contrast inschakelen</translation>
    </message>
    <message>
        <source>Enable Input ICC Profile</source>
        <translation>ICC-invoerprofiel inschakelen</translation>
    </message>
    <message>
        <source>Enable a custom input ICC profile</source>
        <translation>Een aangepast ICC-invoerprofiel inschakelen</translation>
    </message>
    <message>
        <source>Input ICC Profile</source>
        <translation>ICC-invoerprofiel</translation>
    </message>
    <message>
        <source>Use a custom input ICC profile</source>
        <translation>Een aangepast ICC-invoerprofiel gebruiken</translation>
    </message>
    <message>
        <source>Enable RAW Exposure</source>
        <translation>RAW-belichting inschakelen</translation>
    </message>
    <message>
        <source>RAW Exposure Compensation</source>
        <translation>RAW-belichtingscorrectie</translation>
    </message>
    <message>
        <source>RAW Exposure compensation when camera profiling</source>
        <translation>RAW-belichtingscorrectie bij cameraprofilering</translation>
    </message>
    <message>
        <source>Redeye Size</source>
        <translation>Grootte rode ogen</translation>
    </message>
    <message>
        <source>Size of redeye</source>
        <translation>Grootte van rode ogen</translation>
    </message>
    <message>
        <source>Redeye Removal Track</source>
        <translation>Spoor verwijdering rode ogen</translation>
    </message>
    <message>
        <source>Remove Redeye Track</source>
        <translation>Spoor van rode ogen verwijderen</translation>
    </message>
    <message>
        <source>Redeye Removal Track Stra</source>
        <translation>Spoor verwijdering rode ogen (recht)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Stra</source>
        <translation>Spoor van rode ogen verwijderen (recht)</translation>
    </message>
    <message>
        <source>Redeye Removal Track Crop</source>
        <translation>Spoor verwijdering rode ogen (uitsnede)</translation>
    </message>
    <message>
        <source>Remove Redeye Track Crop</source>
        <translation>Spoor van rode ogen verwijderen (uitsnede)</translation>
    </message>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Verwijdering van rode ogen inschakelen</translation>
    </message>
    <message>
        <source>Flash did not fire</source>
        <translation>Niet geflitst</translation>
    </message>
    <message>
        <source>Flash fired</source>
        <translation>Geflitst</translation>
    </message>
    <message>
        <source>Strobe return light not detected</source>
        <translation>Geen teruggekaatst flitslicht gedetecteerd</translation>
    </message>
    <message>
        <source>Strobe return light detected</source>
        <translation>Teruggekaatst flitslicht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode</source>
        <translation>Geflitst, geforceerde modus</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light not detected</source>
        <translation>Geflitst, geforceerde modus, geen teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, return light detected</source>
        <translation>Geflitst, geforceerde modus, teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash did not fire, compulsory flash mode</source>
        <translation>Niet geflitst, flitser uitgeschakeld</translation>
    </message>
    <message>
        <source>Flash did not fire, auto mode</source>
        <translation>Niet geflitst, automatische modus</translation>
    </message>
    <message>
        <source>Flash fired, auto mode</source>
        <translation>Geflitst, automatische modus</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected</source>
        <translation>Geflitst, automatische modus, geen teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected</source>
        <translation>Geflitst, automatische modus, teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>No flash function</source>
        <translation>Geen flitsfunctie</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode</source>
        <translation>Geflitst, rode-ogenreductie</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light not detected</source>
        <translation>Geflitst, rode-ogenreductie, geen teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash fired, red-eye reduction mode, return light detected</source>
        <translation>Geflitst, rode-ogenreductie, teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode</source>
        <translation>Geflitst, geforceerde modus, rode-ogenreductie</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light not detected</source>
        <translation>Geflitst, geforceerde modus, rode-ogenreductie, geen teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash fired, compulsory flash mode, red-eye reduction mode, return light detected</source>
        <translation>Geflitst, geforceerde modus, rode-ogenreductie, teruggekaatst licht gedetecteerd</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, red-eye reduction mode</source>
        <translation>Geflitst, automatische modus, rode-ogenreductie</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light not detected, red-eye reduction mode</source>
        <translation>Geflitst, automatische modus, geen teruggekaatst licht gedetecteerd, rode-ogenreductie</translation>
    </message>
    <message>
        <source>Flash fired, auto mode, return light detected, red-eye reduction mode</source>
        <translation>Geflitst, automatische modus, teruggekaatst licht gedetecteerd, rode-ogenreductie</translation>
    </message>
    <message>
        <source>Unknown</source>
        <translation>Onbekend</translation>
    </message>
    <message>
        <source>Daylight</source>
        <translation>Daglicht</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Tl-licht</translation>
    </message>
    <message>
        <source>Tungsten (incandescent light)</source>
        <translation>Kunstlicht (gloeilamp)</translation>
    </message>
    <message>
        <source>Fine weather</source>
        <translation>Mooi weer</translation>
    </message>
    <message>
        <source>Cloudy weather</source>
        <translation>Bewolkt weer</translation>
    </message>
    <message>
        <source>Shade</source>
        <translation>Schaduw</translation>
    </message>
    <message>
        <source>Daylight fluorescent (D 5700 - 7100K)</source>
        <translation>Tl-licht daglicht (D 5700 - 7100K)</translation>
    </message>
    <message>
        <source>Day white fluorescent (N 4600 - 5400K)</source>
        <translation>Tl-licht daglichtwit (N 4600 - 5400K)</translation>
    </message>
    <message>
        <source>Cool white fluorescent (W 3900 - 4500K)</source>
        <translation>Tl-licht koelwit (W 3900 - 4500K)</translation>
    </message>
    <message>
        <source>White fluorescent (WW 3200 - 3700K)</source>
        <translation>Tl-licht wit (WW 3200 - 3700K)</translation>
    </message>
    <message>
        <source>Standard light A</source>
        <translation>Standaardlicht A</translation>
    </message>
    <message>
        <source>Standard light B</source>
        <translation>Standaardlicht B</translation>
    </message>
    <message>
        <source>Standard light C</source>
        <translation>Standaardlicht C</translation>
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
        <translation>ISO-studiokunstlicht</translation>
    </message>
    <message>
        <source>Average</source>
        <translation>Gemiddelde</translation>
    </message>
    <message>
        <source>Center-Weighted Average</source>
        <translation>Centrumgericht gemiddelde</translation>
    </message>
    <message>
        <source>Spot</source>
        <translation>Spot</translation>
    </message>
    <message>
        <source>Multi-Spot</source>
        <translation>Multispot</translation>
    </message>
    <message>
        <source>Multi-Segment</source>
        <translation>Multisegment</translation>
    </message>
    <message>
        <source>Partial</source>
        <translation>Gedeeltelijk</translation>
    </message>
    <message>
        <source>Manual</source>
        <translation>Handmatig</translation>
    </message>
    <message>
        <source>Program AE</source>
        <translation>Programma-AE</translation>
    </message>
    <message>
        <source>Aperture Priority</source>
        <translation>Diafragmavoorkeuze</translation>
    </message>
    <message>
        <source>Shutter Speed Priority</source>
        <translation>Sluitertijdvoorkeuze</translation>
    </message>
    <message>
        <source>Creative (Slow Speed)</source>
        <translation>Creatief (lange sluitertijd)</translation>
    </message>
    <message>
        <source>Action (High Speed)</source>
        <translation>Actie (korte sluitertijd)</translation>
    </message>
    <message>
        <source>Portrait</source>
        <translation>Portret</translation>
    </message>
    <message>
        <source>Landscape</source>
        <translation>Liggend</translation>
    </message>
    <message>
        <source>Auto Exposure</source>
        <translation>Automatische belichting</translation>
    </message>
    <message>
        <source>Manual Exposure</source>
        <translation>Handmatige belichting</translation>
    </message>
    <message>
        <source>Auto Bracket</source>
        <translation>Automatische bracketing</translation>
    </message>
    <message>
        <source>Portrait - CCW</source>
        <translation>Staand - linksom</translation>
    </message>
    <message>
        <source>Portrait - CW</source>
        <translation>Staand - rechtsom</translation>
    </message>
    <message>
        <source>No units</source>
        <translation>Geen eenheden</translation>
    </message>
    <message>
        <source>Inches</source>
        <translation>Inch</translation>
    </message>
    <message>
        <source>Centimeters</source>
        <translation>Centimeter</translation>
    </message>
    <message>
        <source>Directly Photographed</source>
        <translation>Direct gefotografeerd</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Geel</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Paars</translation>
    </message>
    <message>
        <source>Untagged</source>
        <translation>Niet gemarkeerd</translation>
    </message>
    <message>
        <source>Tagged as Pick</source>
        <translation>Gemarkeerd als keuze</translation>
    </message>
    <message>
        <source>Tagged as Reject</source>
        <translation>Gemarkeerd als afgekeurd</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Gloeilamp</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Zonnig</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Bewolkt</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Schaduw</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Wit aanwijzen</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Aangepast (kelvin)</translation>
    </message>
    <message>
        <source>Product</source>
        <translation>Product</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Bruiloft</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Evenement</translation>
    </message>
    <message>
        <source>Product Reduced</source>
        <translation>Product verlaagd</translation>
    </message>
    <message>
        <source>Product Grayscale</source>
        <translation>Product grijswaarden</translation>
    </message>
    <message>
        <source>Portrait Reduced</source>
        <translation>Portret verlaagd</translation>
    </message>
    <message>
        <source>Portrait Grayscale</source>
        <translation>Portret grijswaarden</translation>
    </message>
    <message>
        <source>High Contrast</source>
        <translation>Hoog contrast</translation>
    </message>
    <message>
        <source>Rotated Left 90°</source>
        <translation>90° linksom gedraaid</translation>
    </message>
    <message>
        <source>Rotated 180°</source>
        <translation>180° gedraaid</translation>
    </message>
    <message>
        <source>Rotated Right 90°</source>
        <translation>90° rechtsom gedraaid</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Standard</source>
        <translation>Standaard</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normaal</translation>
    </message>
    <message>
        <source>None - Linear</source>
        <translation>Geen - lineair</translation>
    </message>
    <message>
        <source>Tint Max</source>
        <translation>Tint max.</translation>
    </message>
    <message>
        <source>Tint Min</source>
        <translation>Tint min.</translation>
    </message>
    <message>
        <source>f/%1</source>
        <translation>f/%1</translation>
    </message>
    <message>
        <source>%1 sec</source>
        <translation>%1 sec.</translation>
    </message>
    <message>
        <source>%1 mm</source>
        <translation>%1 mm</translation>
    </message>
    <message>
        <source>Not Set</source>
        <translation>Niet ingesteld</translation>
    </message>
    <message>
        <source>%1 bits per sample</source>
        <translation>%1 bits per sample</translation>
    </message>
    <message>
        <source>RGB: %1 R: %2 G: %3 B: %4</source>
        <translation>RGB: %1 R: %2 G: %3 B: %4</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Geen</translation>
    </message>
    <message>
        <source>Other light source </source>
        <translation>Andere lichtbron </translation>
    </message>
    <message>
        <source>Other</source>
        <translation>Overige</translation>
    </message>
    <message>
        <source>Unknown units</source>
        <translation>Onbekende eenheden</translation>
    </message>
    <message>
        <source>Curve Y Points</source>
        <translation>Y-punten van curve</translation>
    </message>
    <message>
        <source>Curve X Points</source>
        <translation>X-punten van curve</translation>
    </message>
    <message>
        <source>Selective Color Data</source>
        <translation>Selectievekleurgegevens</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Als opname</translation>
    </message>
    <message>
        <source>Tint Off</source>
        <translation>Tint uit</translation>
    </message>
    <message>
        <source>ICC Profiled</source>
        <translation>ICC-profiel</translation>
    </message>
    <message>
        <source>Higher Contrast</source>
        <translation>Hoger contrast</translation>
    </message>
    <message>
        <source>Photo Info</source>
        <translation>Foto-info</translation>
    </message>
    <message>
        <source>Color Label</source>
        <translation>Kleurlabel</translation>
    </message>
    <message>
        <source>Keywords</source>
        <translation>Trefwoorden</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Vlag</translation>
    </message>
    <message>
        <source>Camera Make</source>
        <translation>Cameramerk</translation>
    </message>
    <message>
        <source>Rights</source>
        <translation>Rechten</translation>
    </message>
    <message>
        <source>Date/Time</source>
        <translation>Datum/tijd</translation>
    </message>
    <message>
        <source>Image</source>
        <translation>Afbeelding</translation>
    </message>
    <message>
        <source>Status</source>
        <translation>Status</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Jan</source>
        <translation>jan</translation>
    </message>
    <message>
        <source>Feb</source>
        <translation>feb</translation>
    </message>
    <message>
        <source>Mar</source>
        <translation>mrt</translation>
    </message>
    <message>
        <source>Apr</source>
        <translation>apr</translation>
    </message>
    <message>
        <source>May</source>
        <translation>mei</translation>
    </message>
    <message>
        <source>June</source>
        <translation>juni</translation>
    </message>
    <message>
        <source>July</source>
        <translation>juli</translation>
    </message>
    <message>
        <source>Aug</source>
        <translation>aug</translation>
    </message>
    <message>
        <source>Sept</source>
        <translation>sept</translation>
    </message>
    <message>
        <source>Oct</source>
        <translation>okt</translation>
    </message>
    <message>
        <source>Nov</source>
        <translation>nov</translation>
    </message>
    <message>
        <source>Dec</source>
        <translation>dec</translation>
    </message>
    <message>
        <source>January</source>
        <translation>januari</translation>
    </message>
    <message>
        <source>February</source>
        <translation>februari</translation>
    </message>
    <message>
        <source>March</source>
        <translation>maart</translation>
    </message>
    <message>
        <source>April</source>
        <translation>april</translation>
    </message>
    <message>
        <source>August</source>
        <translation>augustus</translation>
    </message>
    <message>
        <source>September</source>
        <translation>september</translation>
    </message>
    <message>
        <source>October</source>
        <translation>oktober</translation>
    </message>
    <message>
        <source>November</source>
        <translation>november</translation>
    </message>
    <message>
        <source>December</source>
        <translation>december</translation>
    </message>
    <message>
        <source>Monday</source>
        <translation>maandag</translation>
    </message>
    <message>
        <source>Tuesday</source>
        <translation>dinsdag</translation>
    </message>
    <message>
        <source>Wednesday</source>
        <translation>woensdag</translation>
    </message>
    <message>
        <source>Thursday</source>
        <translation>donderdag</translation>
    </message>
    <message>
        <source>Friday</source>
        <translation>vrijdag</translation>
    </message>
    <message>
        <source>Saturday</source>
        <translation>zaterdag</translation>
    </message>
    <message>
        <source>Sunday</source>
        <translation>zondag</translation>
    </message>
    <message>
        <source> midnight</source>
        <translation> middernacht</translation>
    </message>
    <message>
        <source> noon</source>
        <translation> 12 uur</translation>
    </message>
    <message>
        <source> AM</source>
        <translation> a.m.</translation>
    </message>
    <message>
        <source> PM</source>
        <translation> p.m.</translation>
    </message>
    <message>
        <source>Transform fails for working profile %1</source>
        <translation>Omzetting mislukt voor werkprofiel %1</translation>
    </message>
    <message>
        <source>The colors can&apos;t be converted to %1</source>
        <translation>De kleuren kunnen niet naar %1 worden omgezet</translation>
    </message>
    <message>
        <source>Demosaic failed</source>
        <translation>Demosaicing mislukt</translation>
    </message>
    <message>
        <source>Current settings layer is NULL</source>
        <translation>Huidige instellingenlaag is NULL</translation>
    </message>
    <message>
        <source>Current option list is NULL</source>
        <translation>Huidige optielijst is NULL</translation>
    </message>
    <message>
        <source>Name:	%1
</source>
        <translation>Naam:	%1
</translation>
    </message>
    <message>
        <source>Author:	%1
</source>
        <translation>Auteur:	%1
</translation>
    </message>
    <message>
        <source>Website:	%1
</source>
        <translation>Website:	%1
</translation>
    </message>
    <message>
        <source>Version:	%1
</source>
        <translation>Versie:	%1
</translation>
    </message>
    <message>
        <source>A printing error has occurred. Printing cancelled.</source>
        <translation>Er is een afdrukfout opgetreden. Afdrukken geannuleerd.</translation>
    </message>
    <message>
        <source>
Perhaps you do not have write access to %1?</source>
        <translation>
Misschien hebt u geen schrijfrechten voor %1?</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read.</source>
        <translation>%1 kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>The color profile %1 can&apos;t be read.</source>
        <translation>Het kleurprofiel %1 kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>Settings not saved</source>
        <translation>Instellingen niet opgeslagen</translation>
    </message>
    <message>
        <source>The latest changes to a photo could not be saved in its catalog. Glintmark keeps them and will try again.</source>
        <translation>De laatste wijzigingen aan een foto konden niet in de catalogus worden opgeslagen. Glintmark bewaart ze en blijft het proberen.</translation>
    </message>
    <message>
        <source>Out of memory</source>
        <translation>Te weinig geheugen</translation>
    </message>
    <message>
        <source>Glintmark is unable to allocate additional memory, and will now close.</source>
        <translation>Glintmark kan geen extra geheugen toewijzen en wordt nu gesloten.</translation>
    </message>
    <message>
        <source>Disk error</source>
        <translation>Schijffout</translation>
    </message>
    <message>
        <source>Glintmark encountered an error writing to the disk and will now close</source>
        <translation>Glintmark kon niet naar de schijf schrijven en wordt nu gesloten</translation>
    </message>
    <message>
        <source>Adjust crop</source>
        <translation>Uitsnede aanpassen</translation>
    </message>
    <message>
        <source>Fit crop couldn&apos;t calculate the size.</source>
        <translation>Passende uitsnede kon de grootte niet berekenen.</translation>
    </message>
    <message>
        <source>Fit Crop</source>
        <translation>Passende uitsnede</translation>
    </message>
    <message>
        <source>Select crop size</source>
        <translation>Uitsnedeformaat selecteren</translation>
    </message>
    <message>
        <source>Select size couldn&apos;t calculate the dpi. Do you have an image selected?</source>
        <translation>De dpi kon niet worden berekend. Hebt u een afbeelding geselecteerd?</translation>
    </message>
    <message>
        <source>Adjust Layer</source>
        <translation>Aanpassingslaag</translation>
    </message>
    <message>
        <source>Heal/Clone Layer</source>
        <translation>Retoucheer-/kloonlaag</translation>
    </message>
    <message>
        <source>The batch was not started</source>
        <translation>De batch is niet gestart</translation>
    </message>
    <message>
        <source>The photos in %1 can&apos;t be read.</source>
        <translation>De foto’s in %1 kunnen niet worden gelezen.</translation>
    </message>
    <message>
        <source>The folder %1 doesn&apos;t exist.</source>
        <translation>Er is geen map %1.</translation>
    </message>
    <message>
        <source>Presets</source>
        <translation>Voorinstellingen</translation>
    </message>
    <message>
        <source>Select a Profile</source>
        <translation>Selecteer een profiel</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Kleurprofielen (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Pictures can&apos;t be converted to the colors of %1.</source>
        <translation>Afbeeldingen kunnen niet naar de kleuren van %1 worden omgezet.</translation>
    </message>
    <message>
        <source>Other...</source>
        <translation>Overige...</translation>
    </message>
    <message>
        <source>%1 selected of %2 image(s)</source>
        <translation>%1 van %2 afbeelding(en) geselecteerd</translation>
    </message>
    <message>
        <source> (%1 hidden)</source>
        <translation> (%1 verborgen)</translation>
    </message>
    <message>
        <source>Cancelled</source>
        <translation>Geannuleerd</translation>
    </message>
    <message>
        <source>Complete</source>
        <translation>Voltooid</translation>
    </message>
    <message>
        <source>Starting</source>
        <translation>Starten</translation>
    </message>
    <message>
        <source>%v of %m</source>
        <translation>%v van %m</translation>
    </message>
    <message>
        <source>Reset All</source>
        <translation>Alles herstellen</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Alle aanpassingen herstellen</translation>
    </message>
    <message>
        <source>A problem occurred the last time Glintmark 2 was running. For example, a corrupt or unreadable file might have caused the application to shut down.</source>
        <translation>Er is een probleem opgetreden toen Glintmark 2 de vorige keer actief was. Een beschadigd of onleesbaar bestand kan bijvoorbeeld de toepassing hebben afgesloten.</translation>
    </message>
    <message>
        <source>Do you want Glintmark 2 to return to the last set of files you were working with (Resume) or do you want to clear the last action (Cancel)? </source>
        <translation>Wilt u dat Glintmark 2 teruggaat naar de laatste bestanden waarmee u werkte (Hervatten) of wilt u de laatste actie wissen (Annuleren)? </translation>
    </message>
    <message>
        <source>Resume</source>
        <translation>Hervatten</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Catalog:</source>
        <translation>Catalogus:</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Maken</translation>
    </message>
    <message>
        <source>OpenCL Failure</source>
        <translation>OpenCL-fout</translation>
    </message>
    <message>
        <source>A problem has occurred with your OpenCL device.  OpenCL has been disabled.  The program will now restart.</source>
        <translation>Er is een probleem opgetreden met uw OpenCL-apparaat. OpenCL is uitgeschakeld. Het programma wordt nu opnieuw gestart.</translation>
    </message>
    <message>
        <source>OpenCL Initialization Failed</source>
        <translation>Initialiseren van OpenCL mislukt</translation>
    </message>
    <message>
        <source>Auto Correction</source>
        <translation>Automatische correctie</translation>
    </message>
    <message>
        <source>Enable Auto Correction</source>
        <translation>Automatische correctie inschakelen</translation>
    </message>
    <message>
        <source>Auto Correction Tint Control</source>
        <translation>Tintregeling van automatische correctie</translation>
    </message>
    <message>
        <source>The photo is no longer in its catalog.</source>
        <translation>De foto staat niet meer in de catalogus.</translation>
    </message>
    <message>
        <source>No files can be created in %1.</source>
        <translation>In %1 kan geen bestand worden gemaakt.</translation>
    </message>
    <message>
        <source>No folder is selected.</source>
        <translation>Er is geen map gekozen.</translation>
    </message>
    <message>
        <source>The folder %1 can&apos;t be created.</source>
        <translation>De map %1 kan niet worden gemaakt.</translation>
    </message>
    <message>
        <source>It could not be copied to %1.</source>
        <translation>De foto kon niet naar %1 worden gekopieerd.</translation>
    </message>
    <message>
        <source>It can&apos;t be read.</source>
        <translation>De foto kan niet worden gelezen.</translation>
    </message>
    <message>
        <source>Only one instance of Glintmark can run at a time.</source>
        <translation>Er kan maar één exemplaar van Glintmark tegelijk actief zijn.</translation>
    </message>
    <message>
        <source>Landscape</source>
        <comment>exposure program</comment>
        <translation>Landschap</translation>
    </message>
    <message>
        <source>not a raw file that can be read</source>
        <translation>geen leesbaar RAW-bestand</translation>
    </message>
    <message>
        <source>the encoding doesn&apos;t match the colors</source>
        <translation>de codering past niet bij de kleuren</translation>
    </message>
    <message>
        <source>the file ends before the first row of its picture</source>
        <translation>het bestand eindigt vóór de eerste beeldregel</translation>
    </message>
    <message>
        <source>the file contains no image data</source>
        <translation>het bestand bevat geen beeldgegevens</translation>
    </message>
    <message>
        <source>the picture is larger than the file can hold</source>
        <translation>de afbeelding is groter dan het bestand kan bevatten</translation>
    </message>
    <message>
        <source>the picture has no pixels</source>
        <translation>de afbeelding heeft geen pixels</translation>
    </message>
    <message>
        <source>black isn&apos;t below white</source>
        <translation>zwart ligt niet onder wit</translation>
    </message>
    <message>
        <source>Fujifilm&apos;s compression</source>
        <translation>de compressie van Fujifilm</translation>
    </message>
    <message>
        <source>Kodak&apos;s lossy JPEG</source>
        <translation>JPEG met verlies van Kodak</translation>
    </message>
    <message>
        <source>Nikon&apos;s high efficiency compression</source>
        <translation>de zeer efficiënte compressie van Nikon</translation>
    </message>
    <message>
        <source>Panasonic&apos;s later compression</source>
        <translation>de nieuwere compressie van Panasonic</translation>
    </message>
    <message>
        <source>Redcode</source>
        <translation>Redcode</translation>
    </message>
    <message>
        <source>Samsung&apos;s later compression</source>
        <translation>de nieuwere compressie van Samsung</translation>
    </message>
    <message>
        <source>Sony&apos;s second lossless compression</source>
        <translation>de tweede verliesvrije compressie van Sony</translation>
    </message>
    <message>
        <source>floating point DNG</source>
        <translation>DNG met drijvende komma</translation>
    </message>
    <message>
        <source>lossy DNG</source>
        <translation>DNG met verlies</translation>
    </message>
    <message>
        <source>this compression of DNG files</source>
        <translation>deze compressie van DNG-bestanden</translation>
    </message>
    <message>
        <source>%1 is not supported</source>
        <translation>%1 wordt niet ondersteund</translation>
    </message>
    <message>
        <source>from a newer version</source>
        <translation>van een nieuwere versie</translation>
    </message>
    <message>
        <source>from another version</source>
        <translation>van een andere versie</translation>
    </message>
    <message>
        <source>1/%1 sec</source>
        <translation>1/%1 sec.</translation>
    </message>
    <message>
        <source>Cancel Crop</source>
        <translation>Bijsnijden annuleren</translation>
    </message>
    <message>
        <source>The disk with %1 isn&apos;t connected, or it is failing. Changes to the photo that is shown are kept in memory and saved as soon as it is back. Until then, nothing else can be changed there.</source>
        <translation>De schijf met %1 is niet aangesloten of defect. Wijzigingen aan de getoonde foto blijven in het geheugen en worden opgeslagen zodra die er weer is. Tot dan kan daar niets anders worden gewijzigd.</translation>
    </message>
    <message>
        <source>It was copied, but the original can&apos;t be deleted.</source>
        <translation>De foto is gekopieerd, maar het origineel kan niet worden verwijderd.</translation>
    </message>
    <message>
        <source>Glintmark is running on the computer &quot;%1&quot; with the same user folder. Close it there first. If it no longer runs there, delete this file:
%2</source>
        <translation>Glintmark is geopend op de computer “%1” met dezelfde gebruikersmap. Sluit het daar eerst. Als het daar niet meer open is, verwijdert u dit bestand:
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
        <translation>Belichtingsprogramma</translation>
    </message>
    <message>
        <source>Manufacturer</source>
        <translation>Merk</translation>
    </message>
    <message>
        <source>It is not a regular file.</source>
        <translation>Het is geen gewoon bestand.</translation>
    </message>
    <message>
        <source>It is a link to %1.</source>
        <translation>Het is een koppeling naar %1.</translation>
    </message>
</context>
<context>
    <name>Queue</name>
    <message>
        <source> copy</source>
        <translation> kopie</translation>
    </message>
</context>
<context>
    <name>QueueKind</name>
    <message>
        <source>Duplicate batch &apos;%1&apos;</source>
        <translation>Batch “%1” dupliceren</translation>
    </message>
    <message>
        <source>Rename batch &apos;%1&apos;</source>
        <translation>Batch “%1” hernoemen</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Verwijderen</translation>
    </message>
    <message>
        <source>Confirm delete</source>
        <translation>Verwijderen bevestigen</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
    <message>
        <source>Delete batch &apos;%1&apos;</source>
        <translation>Batch “%1” verwijderen</translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 batch</source>
        <translation>
            <numerusform>%n versie naar batch %1 gestuurd</numerusform>
            <numerusform>%n versies naar batch %1 gestuurd</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n versions sent to %1 print batch</source>
        <translation>
            <numerusform>%n versie naar afdrukbatch %1 gestuurd</numerusform>
            <numerusform>%n versies naar afdrukbatch %1 gestuurd</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>QueueModel</name>
    <message>
        <source> (%1 of %2)</source>
        <translation> (%1 van %2)</translation>
    </message>
</context>
<context>
    <name>QueuePopupMenu</name>
    <message>
        <source>Select a source folder</source>
        <translation>Selecteer een bronmap</translation>
    </message>
    <message>
        <source>Settings...</source>
        <translation>Instellingen...</translation>
    </message>
    <message>
        <source>Change the batch settings</source>
        <translation>De instellingen van de batch wijzigen</translation>
    </message>
    <message>
        <source>Process a folder (include subfolders)...</source>
        <translation>Map verwerken (met submappen)...</translation>
    </message>
    <message>
        <source>Process a folder (no subfolders)...</source>
        <translation>Map verwerken (zonder submappen)...</translation>
    </message>
    <message>
        <source>Send every item in a folder and all its subfolders to this batch.</source>
        <translation>Alle items van een map en de submappen ervan naar deze batch sturen.</translation>
    </message>
    <message>
        <source>New...</source>
        <translation>Nieuw...</translation>
    </message>
    <message>
        <source>Duplicate</source>
        <translation>Dupliceren</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Verwijderen</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Hernoemen</translation>
    </message>
    <message>
        <source>Set shortcut...</source>
        <translation>Sneltoets instellen...</translation>
    </message>
    <message>
        <source>Run</source>
        <translation>Uitvoeren</translation>
    </message>
    <message>
        <source>Job Name</source>
        <translation>Taaknaam</translation>
    </message>
    <message>
        <source>Set...</source>
        <translation>Instellen...</translation>
    </message>
    <message>
        <source>Set the job name for this queue</source>
        <translation>De taaknaam voor deze batch instellen</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Wissen</translation>
    </message>
    <message>
        <source>Clear the job name so that you will be prompted for it again.</source>
        <translation>De taaknaam wissen, zodat er weer om wordt gevraagd.</translation>
    </message>
    <message>
        <source>Destination Folder</source>
        <translation>Bestemmingsmap</translation>
    </message>
    <message>
        <source>Set the destination folder for this queue.</source>
        <translation>De bestemmingsmap voor deze batch instellen.</translation>
    </message>
    <message>
        <source>Clear the destination so that you will be prompted for it again.</source>
        <translation>De bestemming wissen, zodat er weer om wordt gevraagd.</translation>
    </message>
    <message>
        <source>Print</source>
        <translation>Afdrukken</translation>
    </message>
    <message>
        <source>Select a destination</source>
        <translation>Selecteer een bestemming</translation>
    </message>
</context>
<context>
    <name>QueueTableView</name>
    <message>
        <source>To create a batch, right-click here. Then drop photos on it.</source>
        <translation>Klik hier met de rechtermuisknop om een batch te maken. Sleep er daarna foto’s naartoe.</translation>
    </message>
</context>
<context>
    <name>QueueToolBox</name>
    <message>
        <source>Library</source>
        <translation>Bibliotheek</translation>
    </message>
    <message>
        <source>File System</source>
        <translation>Bestandssysteem</translation>
    </message>
    <message>
        <source>Output</source>
        <translation>Uitvoer</translation>
    </message>
</context>
<context>
    <name>RatingControls</name>
    <message>
        <source>Rate %1 star(s)</source>
        <translation>Met %1 ster(ren) waarderen</translation>
    </message>
    <message>
        <source>Rotate Counter Clockwise</source>
        <translation>Linksom draaien</translation>
    </message>
    <message>
        <source>Rotate Clockwise</source>
        <translation>Rechtsom draaien</translation>
    </message>
    <message>
        <source>Clear Label</source>
        <translation>Label wissen</translation>
    </message>
    <message>
        <source>Rating = %1 Star(s)</source>
        <translation>Waardering = %1 ster(ren)</translation>
    </message>
    <message>
        <source>None</source>
        <translation>Geen</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rood</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Geel</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Groen</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blauw</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Paars</translation>
    </message>
    <message>
        <source>Label = </source>
        <translation>Label = </translation>
    </message>
    <message>
        <source>Clear Flag</source>
        <translation>Vlag wissen</translation>
    </message>
    <message>
        <source>Flag as Pick</source>
        <translation>Markeren als keuze</translation>
    </message>
    <message>
        <source>Flag as Reject</source>
        <translation>Markeren als afgekeurd</translation>
    </message>
    <message>
        <source>Rotate</source>
        <translation>Draaien</translation>
    </message>
</context>
<context>
    <name>RawNoise</name>
    <message>
        <source>Raw Noise</source>
        <translation>RAW-ruis</translation>
    </message>
    <message>
        <source>Remove Hot Pixels</source>
        <translation>Hot pixels verwijderen</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Afvlakken</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Sterkte</translation>
    </message>
    <message>
        <source>Blending</source>
        <translation>Menging</translation>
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
        <translation>Alle instellingen herstellen</translation>
    </message>
    <message>
        <source>Reset all adjustments</source>
        <translation>Alle aanpassingen herstellen</translation>
    </message>
</context>
<context>
    <name>RedeyeItem</name>
    <message>
        <source>Remove redeye</source>
        <translation>Rode ogen verwijderen</translation>
    </message>
</context>
<context>
    <name>RedeyeToolSetting</name>
    <message>
        <source>Enable Redeye Removal</source>
        <translation>Verwijdering van rode ogen inschakelen</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Grootte:</translation>
    </message>
    <message>
        <source>Redeye Tool</source>
        <translation>Rode ogen</translation>
    </message>
    <message>
        <source>Set redeye size</source>
        <translation>Grootte van rode ogen instellen</translation>
    </message>
    <message>
        <source>Enable/disable redeye</source>
        <translation>Correctie van rode ogen in-/uitschakelen</translation>
    </message>
</context>
<context>
    <name>RegionContextView</name>
    <message>
        <source>Blending</source>
        <translation>Menging</translation>
    </message>
    <message>
        <source>Additive</source>
        <translation>Optellend</translation>
    </message>
    <message>
        <source>Subtractive</source>
        <translation>Aftrekkend</translation>
    </message>
    <message>
        <source>Change Blending Mode</source>
        <translation>Mengmodus wijzigen</translation>
    </message>
    <message>
        <source>Swap Source</source>
        <translation>Bron verwisselen</translation>
    </message>
    <message>
        <source>Swaps the source and destination areas.</source>
        <translation>Verwisselt het bron- en het doelgebied.</translation>
    </message>
    <message>
        <source>Swap clone source with destination.</source>
        <translation>Kloonbron en doel verwisselen.</translation>
    </message>
</context>
<context>
    <name>ReloadMetadataCommand</name>
    <message>
        <source>Reload Metadata</source>
        <translation>Metadata opnieuw laden</translation>
    </message>
</context>
<context>
    <name>RemoveVersionCommand</name>
    <message>
        <source>Remove version</source>
        <translation>Versie verwijderen</translation>
    </message>
</context>
<context>
    <name>RenameDialog</name>
    <message>
        <source>Reset [jobseq]</source>
        <translation>[jobseq] herstellen</translation>
    </message>
    <message>
        <source>Rename all Versions derived from Master Versions</source>
        <translation>Alle van hoofdversies afgeleide versies hernoemen</translation>
    </message>
    <message>
        <source>Rename Versions</source>
        <translation>Versies hernoemen</translation>
    </message>
    <message>
        <source>custom</source>
        <translation>aangepast</translation>
    </message>
    <message>
        <source>last format used</source>
        <translation>laatst gebruikte indeling</translation>
    </message>
    <message>
        <source>default</source>
        <translation>standaard</translation>
    </message>
    <message>
        <source>Select a renaming format for the output images.</source>
        <translation>Selecteer een naamindeling voor de uitvoerafbeeldingen.</translation>
    </message>
    <message>
        <source>Preview the selected renaming format</source>
        <translation>Voorbeeld van de geselecteerde naamindeling</translation>
    </message>
    <message>
        <source>Starting value for the [rseq] renaming value</source>
        <translation>Beginwaarde voor de naamwaarde [rseq]</translation>
    </message>
    <message>
        <source>Check this option to rename all versions derived from
a single Master Version with a single renaming format</source>
        <translation>Schakel dit in om alle versies die van één hoofdversie
zijn afgeleid met één naamindeling te hernoemen</translation>
    </message>
    <message>
        <source>Save format</source>
        <translation>Indeling opslaan</translation>
    </message>
    <message>
        <source>Format: </source>
        <translation>Indeling: </translation>
    </message>
    <message>
        <source>New Name: </source>
        <translation>Nieuwe naam: </translation>
    </message>
    <message>
        <source>Preview: </source>
        <translation>Voorbeeld: </translation>
    </message>
    <message>
        <source>Job name:</source>
        <translation>Taaknaam:</translation>
    </message>
    <message>
        <source>Next [rseq]</source>
        <translation>Volgende [rseq]</translation>
    </message>
    <message>
        <source>New Shortcut</source>
        <translation>Nieuwe snelkoppeling</translation>
    </message>
    <message>
        <source>Enter a name for the renaming shortcut.</source>
        <translation>Voer een naam voor de snelkoppeling in.</translation>
    </message>
    <message>
        <source>new shortcut</source>
        <translation>nieuwe snelkoppeling</translation>
    </message>
    <message>
        <source>Only the name in the catalog changes, not that of the file.</source>
        <translation>Alleen de naam in de catalogus verandert, niet die van het bestand.</translation>
    </message>
    <message>
        <source>The file on the disk is renamed, too. It stays in its folder.</source>
        <translation>Ook het bestand op de schijf krijgt de nieuwe naam. Het blijft in zijn map.</translation>
    </message>
</context>
<context>
    <name>RenameFormats</name>
    <message>
        <source>Words in square brackets are replaced for each photo:</source>
        <translation>Wat tussen vierkante haken staat, wordt per foto vervangen:</translation>
    </message>
    <message>
        <source>name of the file, and its extension</source>
        <translation>naam van het bestand en de extensie</translation>
    </message>
    <message>
        <source>name of the version</source>
        <translation>naam van de versie</translation>
    </message>
    <message>
        <source>when it was shot</source>
        <translation>moment van de opname</translation>
    </message>
    <message>
        <source>parts of the date</source>
        <translation>delen van de datum</translation>
    </message>
    <message>
        <source>a sequence number, and the same with four digits</source>
        <translation>een doorlopend nummer, en hetzelfde met vier cijfers</translation>
    </message>
    <message>
        <source>name of the job, and a counter of its own</source>
        <translation>naam van de taak en een nummer daarin</translation>
    </message>
    <message>
        <source>what it was shot with</source>
        <translation>waarmee de foto is gemaakt</translation>
    </message>
    <message>
        <source>its metadata</source>
        <translation>de metadata</translation>
    </message>
</context>
<context>
    <name>RenamePreferencesWidget</name>
    <message>
        <source>Renaming Formats</source>
        <translation>Naamindelingen</translation>
    </message>
    <message>
        <source>Format Name</source>
        <translation>Indelingsnaam</translation>
    </message>
    <message>
        <source>Format</source>
        <translation>Indeling</translation>
    </message>
    <message>
        <source>New format...</source>
        <translation>Nieuwe indeling...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Huidige verwijderen</translation>
    </message>
    <message>
        <source>The formats could not be saved.</source>
        <translation>De indelingen konden niet worden opgeslagen.</translation>
    </message>
</context>
<context>
    <name>RenameVersionCommand</name>
    <message>
        <source>Rename version</source>
        <translation>Versie hernoemen</translation>
    </message>
</context>
<context>
    <name>RoundtripQueue</name>
    <message>
        <source>External Editor</source>
        <translation>Externe editor</translation>
    </message>
</context>
<context>
    <name>SelectiveColorWidget</name>
    <message>
        <source>Selective Color</source>
        <translation>Selectieve kleur</translation>
    </message>
</context>
<context>
    <name>SequencesPreferencesWidget</name>
    <message>
        <source>Sequences</source>
        <translation>Reeksen</translation>
    </message>
    <message>
        <source>Sequence Name</source>
        <translation>Reeksnaam</translation>
    </message>
    <message>
        <source>Next Value</source>
        <translation>Volgende waarde</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Huidige verwijderen</translation>
    </message>
</context>
<context>
    <name>SetToDefaultsCommand</name>
    <message>
        <source>Apply default: </source>
        <translation>Standaard toepassen: </translation>
    </message>
    <message>
        <source>These settings can&apos;t be read. The photos they are meant for are unchanged: %1</source>
        <translation>Deze instellingen kunnen niet worden gelezen; de foto’s waarvoor ze bedoeld zijn, zijn niet gewijzigd: %1</translation>
    </message>
    <message>
        <source>Apply default settings</source>
        <translation>Standaardinstellingen toepassen</translation>
    </message>
</context>
<context>
    <name>SettingsCommands</name>
    <message>
        <source>Default Settings for JPEG and TIFF Files</source>
        <translation>Standaardinstellingen voor JPEG- en TIFF-bestanden</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files of This Camera</source>
        <translation>Standaardinstellingen voor RAW-bestanden van deze camera</translation>
    </message>
    <message>
        <source>Default Settings for Raw Files</source>
        <translation>Standaardinstellingen voor RAW-bestanden</translation>
    </message>
    <message>
        <source>Saved camera default settings </source>
        <translation>Standaardinstellingen van de camera opgeslagen </translation>
    </message>
    <message>
        <source>Saved default settings </source>
        <translation>Standaardinstellingen opgeslagen </translation>
    </message>
    <message>
        <source>Save camera default settings was unsuccessful for </source>
        <translation>Standaardinstellingen van de camera niet opgeslagen voor </translation>
    </message>
    <message>
        <source>Save default settings was unsuccessful for </source>
        <translation>Standaardinstellingen niet opgeslagen voor </translation>
    </message>
</context>
<context>
    <name>SettingsForm</name>
    <message>
        <source>Reset %1</source>
        <translation>%1 herstellen</translation>
    </message>
</context>
<context>
    <name>SettingsLayer</name>
    <message>
        <source>Layer</source>
        <translation>Laag</translation>
    </message>
</context>
<context>
    <name>SettingsLocationDialog</name>
    <message>
        <source>Choose Folder Locations</source>
        <translation>Maplocaties kiezen</translation>
    </message>
    <message>
        <source>Glintmark 2 Settings Folder:</source>
        <translation>Map met instellingen van Glintmark 2:</translation>
    </message>
    <message>
        <source>Glintmark 2 maintains a folder for your settings, cache, and user data.  This folder can become quite large and is accessed frequently by the program.

By default, this folder is located relative to your home folder. If you would like to choose an alternate location, select it now.

You can change this location at a later time, but it is recommended that you keep it in the original location. Relocating it later will reset the data in the folder.

If you decide to use an alternate location, please choose one located on a fast drive with lots of free space.</source>
        <translation>Glintmark 2 houdt een map bij voor uw instellingen, cache en gebruikersgegevens. Deze map kan vrij groot worden en wordt vaak door het programma gebruikt.

Standaard staat deze map in uw persoonlijke map. Selecteer nu een andere locatie als u dat wilt.

U kunt deze locatie later wijzigen, maar we raden aan de oorspronkelijke locatie te behouden. Als u de map later verplaatst, worden de gegevens erin hersteld naar de beginwaarden.

Als u een andere locatie gebruikt, kies er dan een op een snelle schijf met veel vrije ruimte.</translation>
    </message>
    <message>
        <source>...</source>
        <translation>...</translation>
    </message>
    <message>
        <source>Glintmark 2 Catalog Location:</source>
        <translation>Cataloguslocatie van Glintmark 2:</translation>
    </message>
    <message>
        <source>Glintmark 2 also creates a default catalog folder for imported images. By default, this folder is created in your user &quot;Pictures&quot; folder.  You can create more catalogs in other locations later.</source>
        <translation>Glintmark 2 maakt ook een standaardcatalogusmap voor geïmporteerde afbeeldingen. Standaard wordt deze map in uw map “Afbeeldingen” gemaakt. U kunt later op andere locaties meer catalogi maken.</translation>
    </message>
</context>
<context>
    <name>SettingsReceiver</name>
    <message>
        <source>Reset all adjustments</source>
        <translation>Alle aanpassingen herstellen</translation>
    </message>
    <message>
        <source>Recognize Lens</source>
        <translation>Lens herkennen</translation>
    </message>
</context>
<context>
    <name>SettingsRegion</name>
    <message>
        <source>Circle</source>
        <translation>Cirkel</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Veelhoek</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Curve</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Penseel</translation>
    </message>
    <message>
        <source>Polygon Clone</source>
        <translation>Veelhoekkloon</translation>
    </message>
    <message>
        <source>Curve Clone</source>
        <translation>Curvekloon</translation>
    </message>
    <message>
        <source>Circle Clone</source>
        <translation>Cirkelkloon</translation>
    </message>
    <message>
        <source>Polygon Heal</source>
        <translation>Veelhoekretouche</translation>
    </message>
    <message>
        <source>Curve Heal</source>
        <translation>Curveretouche</translation>
    </message>
    <message>
        <source>Circle Heal</source>
        <translation>Cirkelretouche</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Adjust</source>
        <translation>Aanpassen</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Kleur</translation>
    </message>
    <message>
        <source>Detail</source>
        <translation>Detail</translation>
    </message>
    <message>
        <source>Geometry</source>
        <translation>Geometrie</translation>
    </message>
    <message>
        <source>Effects</source>
        <translation>Effecten</translation>
    </message>
    <message>
        <source>Metadata</source>
        <translation>Metadata</translation>
    </message>
    <message>
        <source>Plugins</source>
        <translation>Plug-ins</translation>
    </message>
    <message>
        <source>Tools</source>
        <translation>Gereedschap</translation>
    </message>
    <message>
        <source>Sliders change the %1 selected photos</source>
        <translation>Schuifregelaars wijzigen de %1 geselecteerde foto’s</translation>
    </message>
</context>
<context>
    <name>ShapeContextView</name>
    <message>
        <source>Feather</source>
        <translation>Doezelrand</translation>
    </message>
    <message>
        <source>Resize Feather</source>
        <translation>Doezelrand wijzigen</translation>
    </message>
</context>
<context>
    <name>Sharpening</name>
    <message>
        <source>Sharpening</source>
        <translation>Verscherping</translation>
    </message>
    <message>
        <source>Sharpen</source>
        <translation>Verscherpen</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Hoeveelheid</translation>
    </message>
    <message>
        <source> %</source>
        <translation> %</translation>
    </message>
    <message>
        <source>Finer differences stay as they are</source>
        <translation>Fijnere verschillen blijven zoals ze zijn</translation>
    </message>
    <message>
        <source>Threshold</source>
        <translation>Drempel</translation>
    </message>
</context>
<context>
    <name>ShortcutSettingsModel</name>
    <message>
        <source>( none )</source>
        <translation>( geen )</translation>
    </message>
    <message>
        <source>Action</source>
        <translation>Actie</translation>
    </message>
    <message>
        <source>Shortcut</source>
        <translation>Sneltoets</translation>
    </message>
    <message>
        <source>Replace existing shortcut?</source>
        <translation>Bestaande sneltoets vervangen?</translation>
    </message>
    <message>
        <source>This shortcut is already assigned to %1</source>
        <translation>Deze sneltoets is al toegewezen aan %1</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Vervangen</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Sneltoetsen</translation>
    </message>
    <message>
        <source>The shortcuts could not be saved: %1</source>
        <translation>De sneltoetsen konden niet worden opgeslagen: %1</translation>
    </message>
</context>
<context>
    <name>ShortcutWidget</name>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Sneltoetsen</translation>
    </message>
    <message>
        <source>Save...</source>
        <translation>Opslaan...</translation>
    </message>
    <message>
        <source>Load...</source>
        <translation>Laden...</translation>
    </message>
    <message>
        <source>Default</source>
        <translation>Standaard</translation>
    </message>
    <message>
        <source>Save Shortcuts to File</source>
        <translation>Sneltoetsen in bestand opslaan</translation>
    </message>
    <message>
        <source>XML files (*.xml)</source>
        <translation>XML-bestanden (*.xml)</translation>
    </message>
    <message>
        <source>Open Shortcuts file</source>
        <translation>Sneltoetsenbestand openen</translation>
    </message>
</context>
<context>
    <name>SlideshowWindow</name>
    <message>
        <source>Glintmark 2 Slideshow Settings</source>
        <translation>Instellingen diavoorstelling van Glintmark 2</translation>
    </message>
</context>
<context>
    <name>SoftProofingPreferencesWidget</name>
    <message>
        <source>Soft Proofing Color Profiles</source>
        <translation>Kleurprofielen voor softproof</translation>
    </message>
    <message>
        <source>Add Profile...</source>
        <translation>Profiel toevoegen...</translation>
    </message>
    <message>
        <source>Remove Current</source>
        <translation>Huidige verwijderen</translation>
    </message>
    <message>
        <source>Select a color profile to add to the soft proofing list</source>
        <translation>Selecteer een kleurprofiel voor de softprooflijst</translation>
    </message>
    <message>
        <source>Color Profiles (*.icc *.icm)</source>
        <translation>Kleurprofielen (*.icc *.icm)</translation>
    </message>
    <message>
        <source>Not a valid output profile.</source>
        <translation>Geen geldig uitvoerprofiel.</translation>
    </message>
    <message>
        <source>Soft Proofing</source>
        <translation>Softproof</translation>
    </message>
    <message>
        <source>The list of profiles could not be saved.</source>
        <translation>De lijst met profielen kon niet worden opgeslagen.</translation>
    </message>
</context>
<context>
    <name>SortControls</name>
    <message>
        <source>Select Sorting</source>
        <translation>Sortering selecteren</translation>
    </message>
    <message>
        <source>Sort Ascending or Descending</source>
        <translation>Oplopend of aflopend sorteren</translation>
    </message>
</context>
<context>
    <name>SortFields</name>
    <message>
        <source>Name</source>
        <translation>Naam</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Datum</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Waardering</translation>
    </message>
    <message>
        <source>Label</source>
        <translation>Label</translation>
    </message>
    <message>
        <source>Flag</source>
        <translation>Vlag</translation>
    </message>
    <message>
        <source>Custom</source>
        <translation>Aangepast</translation>
    </message>
    <message>
        <source>Focal Length</source>
        <translation>Brandpuntsafstand</translation>
    </message>
    <message>
        <source>Shutter Speed</source>
        <translation>Sluitertijd</translation>
    </message>
    <message>
        <source>F-Number</source>
        <translation>F-getal</translation>
    </message>
    <message>
        <source>ISO</source>
        <translation>ISO</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flits</translation>
    </message>
    <message>
        <source>Metering Mode</source>
        <translation>Lichtmeetmodus</translation>
    </message>
    <message>
        <source>White Balance Mode</source>
        <translation>Witbalansmodus</translation>
    </message>
</context>
<context>
    <name>StackCommand</name>
    <message>
        <source>Stack versions</source>
        <translation>Versies stapelen</translation>
    </message>
</context>
<context>
    <name>StepLine</name>
    <message>
        <source> Failed</source>
        <translation> mislukt</translation>
    </message>
</context>
<context>
    <name>StraightenTool</name>
    <message>
        <source>Straighten angle %1</source>
        <translation>Rechtzethoek %1</translation>
    </message>
</context>
<context>
    <name>SystemInfoDialog</name>
    <message>
        <source>System Info</source>
        <translation>Systeeminfo</translation>
    </message>
    <message>
        <source>License</source>
        <translation>Licentie</translation>
    </message>
    <message>
        <source>Legal Info</source>
        <translation>Juridische info</translation>
    </message>
</context>
<context>
    <name>ThumbOrderCommand</name>
    <message>
        <source>Thumbnail Order</source>
        <translation>Miniatuurvolgorde</translation>
    </message>
    <message>
        <source>Unable to drag and drop thumbnails.</source>
        <translation>De miniaturen kunnen niet worden verplaatst.</translation>
    </message>
</context>
<context>
    <name>ThumbView</name>
    <message>
        <source>Untag</source>
        <translation>Vlag wissen</translation>
    </message>
    <message>
        <source>Tag</source>
        <translation>Markeren als keuze</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Markeren als afgekeurd</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Selectie</translation>
    </message>
    <message>
        <source>Select All</source>
        <translation>Alles selecteren</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Sluiten</translation>
    </message>
    <message>
        <source>Expand</source>
        <translation>Uitklappen</translation>
    </message>
    <message>
        <source>Edit with Glintmark HDR</source>
        <translation>Bewerken met Glintmark HDR</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Instellingen</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Versie</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Stapelen</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Turn off the filter to arrange photos.</source>
        <translation>Schakel het filter uit om foto’s te rangschikken.</translation>
    </message>
    <message>
        <source>Choose a single folder to arrange its photos.</source>
        <translation>Kies één map om de foto’s daarin te rangschikken.</translation>
    </message>
    <message>
        <source>Turn off Show Subfolders to arrange photos.</source>
        <translation>Schakel ‘Submappen tonen’ uit om foto’s te rangschikken.</translation>
    </message>
    <message>
        <source>Show all photos of the folder to arrange them.</source>
        <translation>Toon alle foto’s van de map om ze te rangschikken.</translation>
    </message>
</context>
<context>
    <name>ThumbZoomBar</name>
    <message>
        <source>Thumb Zoom Toolbar</source>
        <translation>Miniatuurzoombalk</translation>
    </message>
    <message>
        <source>Thumbnail Size</source>
        <translation>Miniatuurgrootte</translation>
    </message>
</context>
<context>
    <name>ToggleStackCommand</name>
    <message>
        <source>Toggle stacks</source>
        <translation>Stapels in-/uitklappen</translation>
    </message>
</context>
<context>
    <name>ToolControl</name>
    <message>
        <source>Reset %1</source>
        <translation>%1 herstellen</translation>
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
        <translation>Bovenste werkbalk</translation>
    </message>
</context>
<context>
    <name>UberPopupMenu</name>
    <message>
        <source>Move panel left</source>
        <translation>Paneel naar links</translation>
    </message>
    <message>
        <source>Move panel right</source>
        <translation>Paneel naar rechts</translation>
    </message>
    <message>
        <source>Reset Panels</source>
        <translation>Panelen herstellen</translation>
    </message>
</context>
<context>
    <name>UberWindow</name>
    <message>
        <source>To see photos, choose File &gt; Import Photos from Folder...</source>
        <translation>Kies Bestand &gt; Foto’s uit map importeren... om foto’s te zien.</translation>
    </message>
    <message>
        <source>No photos match your search.</source>
        <translation>Geen foto’s komen overeen met uw zoekopdracht.</translation>
    </message>
    <message>
        <source>The filter hides all photos here.</source>
        <translation>Het filter verbergt hier alle foto’s.</translation>
    </message>
    <message>
        <source>Show them</source>
        <translation>Foto’s tonen</translation>
    </message>
    <message>
        <source>There are no photos directly in this folder.</source>
        <translation>Deze map zelf bevat geen foto’s.</translation>
    </message>
    <message>
        <source>Show the photos in its subfolders</source>
        <translation>Foto’s in de submappen tonen</translation>
    </message>
    <message>
        <source>No catalog is open. Choose File &gt; Open Catalog... or File &gt; New Catalog...</source>
        <translation>Er is geen catalogus geopend. Kies Bestand &gt; Catalogus openen... of Bestand &gt; Nieuwe catalogus...</translation>
    </message>
    <message>
        <source>Choose one of the folders below it.</source>
        <translation>Kies een van de mappen eronder.</translation>
    </message>
    <message>
        <source>Only photos with %1 are shown.</source>
        <translation>Alleen foto’s met %1 worden getoond.</translation>
    </message>
    <message>
        <source>Show all</source>
        <translation>Alles tonen</translation>
    </message>
</context>
<context>
    <name>UnStackCommand</name>
    <message>
        <source>Unstack versions</source>
        <translation>Stapel van versies opheffen</translation>
    </message>
</context>
<context>
    <name>UserFile</name>
    <message>
        <source>Changes Not Saved</source>
        <translation>Wijzigingen niet opgeslagen</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be written: %2</source>
        <translation>“%1” kan niet worden geschreven: %2</translation>
    </message>
    <message>
        <source>it is another kind of file</source>
        <translation>het is een ander soort bestand</translation>
    </message>
    <message>
        <source>line %1: %2</source>
        <translation>regel %1: %2</translation>
    </message>
    <message>
        <source>Unreadable File</source>
        <translation>Onleesbaar bestand</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be read (%2).</source>
        <translation>“%1” kan niet worden gelezen (%2).</translation>
    </message>
    <message>
        <source>Glintmark creates a new one and keeps the old one as &quot;%1&quot;.</source>
        <translation>Glintmark begint een nieuw bestand en bewaart het oude als “%1”.</translation>
    </message>
</context>
<context>
    <name>UserPrompt</name>
    <message>
        <source>Yes</source>
        <translation>Ja</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Nee</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>Opnieuw proberen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
</context>
<context>
    <name>ViewCommands</name>
    <message>
        <source>Magnifier</source>
        <translation>Loep</translation>
    </message>
</context>
<context>
    <name>Vignette</name>
    <message>
        <source>Vignette</source>
        <translation>Vignet</translation>
    </message>
    <message>
        <source>Darker or lighter corners</source>
        <translation>Donkerdere of lichtere hoeken</translation>
    </message>
    <message>
        <source>Amount</source>
        <translation>Hoeveelheid</translation>
    </message>
    <message>
        <source>Radius</source>
        <translation>Straal</translation>
    </message>
    <message>
        <source>Correct Vignette</source>
        <translation>Vignettering corrigeren</translation>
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
        <translation>Glintmark 2 wordt netjes afgesloten. Wacht tot het afsluiten is voltooid.</translation>
    </message>
</context>
<context>
    <name>WarningWidget</name>
    <message>
        <source>Heading</source>
        <translation>Kop</translation>
    </message>
    <message>
        <source>Message</source>
        <translation>Bericht</translation>
    </message>
    <message>
        <source>Do not show me this message again.</source>
        <translation>Dit bericht niet meer tonen.</translation>
    </message>
    <message>
        <source>Yes</source>
        <translation>Ja</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuleren</translation>
    </message>
</context>
<context>
    <name>WhiteBalance</name>
    <message>
        <source>White Balance</source>
        <translation>Witbalans</translation>
    </message>
    <message>
        <source>Light</source>
        <translation>Licht</translation>
    </message>
    <message>
        <source>As Shot</source>
        <translation>Als opname</translation>
    </message>
    <message>
        <source>Sunny</source>
        <translation>Zonnig</translation>
    </message>
    <message>
        <source>Cloudy</source>
        <translation>Bewolkt</translation>
    </message>
    <message>
        <source>Shady</source>
        <translation>Schaduw</translation>
    </message>
    <message>
        <source>Incandescent</source>
        <translation>Gloeilamp</translation>
    </message>
    <message>
        <source>Fluorescent</source>
        <translation>Tl-licht</translation>
    </message>
    <message>
        <source>Flash</source>
        <translation>Flits</translation>
    </message>
    <message>
        <source>Click White</source>
        <translation>Wit aanwijzen</translation>
    </message>
    <message>
        <source>Custom Kelvin</source>
        <translation>Aangepast (kelvin)</translation>
    </message>
    <message>
        <source>Click the photo where it should be neutral grey</source>
        <translation>Klik in de foto waar deze neutraal grijs moet zijn</translation>
    </message>
    <message>
        <source>Temperature</source>
        <translation>Temperatuur</translation>
    </message>
    <message>
        <source> K</source>
        <translation> K</translation>
    </message>
    <message>
        <source>From green to magenta</source>
        <translation>Van groen naar magenta</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tint</translation>
    </message>
</context>
<context>
    <name>WorkLineItemWidget</name>
    <message>
        <source>Pause after current items are finished</source>
        <translation>Pauzeren na huidige items</translation>
    </message>
    <message>
        <source>Cancel after current items are finished</source>
        <translation>Annuleren na huidige items</translation>
    </message>
</context>
<context>
    <name>XmpManager</name>
    <message>
        <source>Save Settings</source>
        <translation>Opslaan</translation>
    </message>
    <message>
        <source>Export XMP</source>
        <translation>XMP exporteren</translation>
    </message>
    <message>
        <source>The disk with %1 is full. The settings of photos there can&apos;t be saved next to them.</source>
        <translation>De schijf met %1 is vol. De instellingen van de foto’s daarop kunnen er niet naast worden opgeslagen.</translation>
    </message>
    <message>
        <source>The settings of these files could not be saved next to them:
%1</source>
        <translation>De instellingen van deze bestanden konden niet ernaast worden opgeslagen:
%1</translation>
    </message>
    <message>
        <source>They are kept in the catalog.</source>
        <translation>Ze blijven bewaard in de catalogus.</translation>
    </message>
</context>
<context>
    <name>ZoltriMainWindow</name>
    <message>
        <source>Confirm Quit</source>
        <translation>Afsluiten bevestigen</translation>
    </message>
    <message>
        <source>Glintmark 2 is still processing your images.  Quitting Glintmark will end all processing. Are you sure you want to quit?</source>
        <translation>Glintmark 2 is nog bezig met uw afbeeldingen. Als u Glintmark afsluit, stopt alle verwerking. Weet u zeker dat u wilt afsluiten?</translation>
    </message>
    <message>
        <source>Selection</source>
        <translation>Selectie</translation>
    </message>
    <message>
        <source>Open File</source>
        <translation>Bestand openen</translation>
    </message>
    <message>
        <source>These files can&apos;t be opened:</source>
        <translation>Deze bestanden kunnen niet worden geopend:</translation>
    </message>
    <message>
        <source>Glintmark is still processing your images. Unfinished work continues the next time Glintmark starts. Don&apos;t erase any memory card before all is complete. Are you sure you want to quit?</source>
        <translation>Glintmark is nog bezig met uw afbeeldingen. Wat nog niet klaar is, gaat verder wanneer Glintmark weer wordt gestart. Wis geen geheugenkaart voordat alles klaar is. Weet u zeker dat u wilt afsluiten?</translation>
    </message>
</context>
<context>
    <name>ZoltriMenuBar</name>
    <message>
        <source>Export</source>
        <translation>Exporteren</translation>
    </message>
    <message>
        <source>Export with Batch Preset</source>
        <translation>Exporteren met batchvoorinstelling</translation>
    </message>
    <message>
        <source>Cursor Mode</source>
        <translation>Cursormodus</translation>
    </message>
    <message>
        <source>Rotation</source>
        <translation>Rotatie</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Belichting</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Witbalans</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Waardering</translation>
    </message>
    <message>
        <source>Labels</source>
        <translation>Labels</translation>
    </message>
    <message>
        <source>Flags</source>
        <translation>Vlaggen</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Instellingen</translation>
    </message>
    <message>
        <source>Version</source>
        <translation>Versie</translation>
    </message>
    <message>
        <source>Stacking</source>
        <translation>Stapelen</translation>
    </message>
    <message>
        <source>XMP</source>
        <translation>XMP</translation>
    </message>
    <message>
        <source>Magnifier Sizing</source>
        <translation>Loepgrootte</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoomen</translation>
    </message>
    <message>
        <source>&amp;Toolbars</source>
        <translation>&amp;Werkbalken</translation>
    </message>
    <message>
        <source>&amp;File</source>
        <translation>&amp;Bestand</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>Be&amp;werken</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>Bee&amp;ld</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>&amp;Help</translation>
    </message>
    <message>
        <source>Soft Proofing Profile</source>
        <translation>Softproofprofiel</translation>
    </message>
</context>
<context>
    <name>ZoltriToolBar</name>
    <message>
        <source>Glintmark 2 Toolbar</source>
        <translation>Werkbalk van Glintmark 2</translation>
    </message>
    <message>
        <source>Image Zoom</source>
        <translation>Afbeeldingszoom</translation>
    </message>
    <message>
        <source>
You must create a Layer in order to add regions.</source>
        <translation>
U moet een laag maken om gebieden toe te voegen.</translation>
    </message>
    <message>
        <source>Region Cursors</source>
        <translation>Gebiedscursors</translation>
    </message>
    <message>
        <source>Circle</source>
        <translation>Cirkel</translation>
    </message>
    <message>
        <source>Polygon</source>
        <translation>Veelhoek</translation>
    </message>
    <message>
        <source>Curve</source>
        <translation>Curve</translation>
    </message>
    <message>
        <source>Brush</source>
        <translation>Penseel</translation>
    </message>
</context>
</TS>
