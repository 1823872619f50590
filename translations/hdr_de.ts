<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="de" sourcelanguage="en">
<context>
    <name>AdjustmentsControlPanel</name>
    <message>
        <source>Preview results</source>
        <translation>Vorschau</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Weißabgleich</translation>
    </message>
    <message>
        <source>Dropper tool</source>
        <translation>Pipette</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Natural detail</source>
        <translation>Natürliche Details</translation>
    </message>
    <message>
        <source>Creative detail</source>
        <translation>Kreative Details</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>B&amp;&amp;W</source>
        <translation>S/W</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Temperatur:</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Tönung:</translation>
    </message>
    <message>
        <source>Vibrancy:</source>
        <translation>Dynamik:</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Kontrast:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Lichter:</translation>
    </message>
    <message>
        <source>Midtones:</source>
        <translation>Mitteltöne:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Tiefen:</translation>
    </message>
    <message>
        <source>Local highlights:</source>
        <translation>Lokale Lichter:</translation>
    </message>
    <message>
        <source>Local midtones:</source>
        <translation>Lokale Mitteltöne:</translation>
    </message>
    <message>
        <source>Local shadows:</source>
        <translation>Lokale Tiefen:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Stärke:</translation>
    </message>
    <message>
        <source>Blocks (x by x):</source>
        <translation>Blöcke (x mal x):</translation>
    </message>
    <message>
        <source>Step 2: HDR Adjustments</source>
        <translation>Schritt 2: HDR-Anpassungen</translation>
    </message>
    <message>
        <source>Use the tools below to adjust the color and tone of your HDR image.</source>
        <translation>Passen Sie mit den Werkzeugen unten Farbe und Ton Ihres HDR-Bildes an.</translation>
    </message>
</context>
<context>
    <name>AdjustmentsNavigateItem</name>
    <message>
        <source>Create HDR file</source>
        <translation>HDR-Datei erstellen</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Zurück</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 ist bereits vorhanden und wird ersetzt.</translation>
    </message>
    <message>
        <source>save HDR file</source>
        <translation>HDR-Datei speichern</translation>
    </message>
</context>
<context>
    <name>BatchProcessControlPanel</name>
    <message>
        <source>Batch Process</source>
        <translation>Batch-Verarbeitung</translation>
    </message>
    <message>
        <source>You can group photos by number or by shooting time and batch process the groups with the selected HDR preset.</source>
        <translation>Sie können Fotos nach Anzahl oder Aufnahmezeit gruppieren und die Gruppen mit der ausgewählten HDR-Vorgabe im Batch verarbeiten.</translation>
    </message>
    <message>
        <source>Browse for Folder</source>
        <translation>Ordner suchen</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>8 bit TIFF</source>
        <translation>TIFF (8 Bit)</translation>
    </message>
    <message>
        <source>16 bit TIFF</source>
        <translation>TIFF (16 Bit)</translation>
    </message>
    <message>
        <source>JPEG quality:</source>
        <translation>JPEG-Qualität:</translation>
    </message>
    <message>
        <source>Save .hdr file</source>
        <translation>HDR-Datei (.hdr) speichern</translation>
    </message>
    <message>
        <source>Save processed files in:</source>
        <translation>Fertige Dateien speichern in:</translation>
    </message>
    <message>
        <source>Save as:</source>
        <translation>Speichern als:</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Gruppen</translation>
    </message>
    <message>
        <source>Time</source>
        <translation>Zeit</translation>
    </message>
    <message>
        <source>Photos per set</source>
        <translation>Fotos pro Gruppe</translation>
    </message>
    <message>
        <source>Seconds per group</source>
        <translation>Sekunden pro Gruppe</translation>
    </message>
    <message>
        <source>Group photos by:</source>
        <translation>Fotos gruppieren nach:</translation>
    </message>
    <message>
        <source>Auto-align</source>
        <translation>Auto-Ausrichten</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Nach Kanten</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Nach Merkmalen</translation>
    </message>
    <message>
        <source>Auto crop</source>
        <translation>Auto-Zuschnitt</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Methode:</translation>
    </message>
</context>
<context>
    <name>BatchProcessResultDialog</name>
    <message>
        <source>Batch Merge</source>
        <translation>Batch-Zusammenführung</translation>
    </message>
    <message>
        <source>Go to files</source>
        <translation>Zu den Dateien</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
</context>
<context>
    <name>BatchProcessWindow</name>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Process</source>
        <translation>Verarbeiten</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Anhalten</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Diese Fotos können nicht gelesen werden:</translation>
    </message>
    <message>
        <source>Some photos do not have time information. Please choose another grouping option</source>
        <translation>Einige Fotos haben keine Zeitangabe. Bitte gruppieren Sie auf andere Weise</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; can&apos;t be created.</source>
        <translation>Der Ordner „%1“ kann nicht erstellt werden.</translation>
    </message>
</context>
<context>
    <name>BrushToolWidget</name>
    <message>
        <source>Text</source>
        <translation>Text</translation>
    </message>
    <message>
        <source>Large Thumbnails</source>
        <translation>Große Miniaturen</translation>
    </message>
    <message>
        <source>Small Thumbnails</source>
        <translation>Kleine Miniaturen</translation>
    </message>
    <message>
        <source>View Types</source>
        <translation>Ansichtsarten</translation>
    </message>
    <message>
        <source>%1
Size:%2,Hardness:%3,Step:%4
Density:%5,Thickness:%6,Rotation:%7
Shape:%8</source>
        <translation>%1
Größe: %2, Härte: %3, Schritt: %4
Dichte: %5, Dicke: %6, Drehung: %7
Form: %8</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rund</translation>
    </message>
    <message>
        <source>Rectangle</source>
        <translation>Rechteck</translation>
    </message>
</context>
<context>
    <name>CloneBrushToolPanel</name>
    <message>
        <source>Clone Brush: Right-click on any image to select source, then click and drag to clone.</source>
        <translation>Klonpinsel: Klicken Sie mit der rechten Maustaste in ein Bild, um die Quelle zu wählen; klicken und ziehen Sie dann, um zu klonen.</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rund</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Quadrat</translation>
    </message>
    <message>
        <source>Shape:</source>
        <translation>Form:</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Größe:</translation>
    </message>
    <message>
        <source>Hardness:</source>
        <translation>Härte:</translation>
    </message>
    <message>
        <source>Opacity:</source>
        <translation>Deckkraft:</translation>
    </message>
    <message>
        <source>Step:</source>
        <translation>Schritt:</translation>
    </message>
    <message>
        <source>Density:</source>
        <translation>Dichte:</translation>
    </message>
    <message>
        <source>Thickness:</source>
        <translation>Dicke:</translation>
    </message>
    <message>
        <source>Rotation:</source>
        <translation>Drehung:</translation>
    </message>
    <message>
        <source>Blend mode:</source>
        <translation>Mischmodus:</translation>
    </message>
    <message>
        <source>
Right-click to select source.
</source>
        <translation>
Rechtsklicken, um die Quelle zu wählen.
</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normal</translation>
    </message>
    <message>
        <source>Darken</source>
        <translation>Abdunkeln</translation>
    </message>
    <message>
        <source>Lighten</source>
        <translation>Aufhellen</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Farbton</translation>
    </message>
    <message>
        <source>Hue (Legacy)</source>
        <translation>Farbton (alt)</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Sättigung</translation>
    </message>
    <message>
        <source>Saturation (Legacy)</source>
        <translation>Sättigung (alt)</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Color (Legacy)</source>
        <translation>Farbe (alt)</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminanz</translation>
    </message>
    <message>
        <source>Luminance (Legacy)</source>
        <translation>Luminanz (alt)</translation>
    </message>
    <message>
        <source>Multiply</source>
        <translation>Multiplizieren</translation>
    </message>
    <message>
        <source>Screen</source>
        <translation>Negativ multiplizieren</translation>
    </message>
    <message>
        <source>Dissolve</source>
        <translation>Sprenkeln</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Ineinanderkopieren</translation>
    </message>
    <message>
        <source>HardLight</source>
        <translation>Hartes Licht</translation>
    </message>
    <message>
        <source>SoftLight</source>
        <translation>Weiches Licht</translation>
    </message>
    <message>
        <source>Difference</source>
        <translation>Differenz</translation>
    </message>
    <message>
        <source>Dodge</source>
        <translation>Abwedeln</translation>
    </message>
    <message>
        <source>Burn</source>
        <translation>Nachbelichten</translation>
    </message>
    <message>
        <source>Exclusion</source>
        <translation>Ausschluss</translation>
    </message>
    <message>
        <source>Paint Behind</source>
        <translation>Dahinter malen</translation>
    </message>
    <message>
        <source>Continuous</source>
        <translation>Durchgehend</translation>
    </message>
    <message>
        <source>Aligned mode</source>
        <translation>Ausgerichtet</translation>
    </message>
    <message>
        <source>A stroke covers evenly, even where it crosses itself</source>
        <translation>Ein Strich deckt gleichmäßig, auch wo er sich selbst kreuzt</translation>
    </message>
    <message>
        <source>The source keeps moving with the brush from stroke to stroke</source>
        <translation>Die Quelle geht von Strich zu Strich mit dem Pinsel weiter</translation>
    </message>
</context>
<context>
    <name>CloseDialog</name>
    <message>
        <source>Close All Files</source>
        <translation>Alle Dateien schließen</translation>
    </message>
    <message>
        <source>Save Selected</source>
        <translation>Auswahl speichern</translation>
    </message>
    <message>
        <source>Close All</source>
        <translation>Alle schließen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Hilfe</translation>
    </message>
    <message>
        <source>Modified open documents to be saved:</source>
        <translation>Geänderte offene Dokumente, die gespeichert werden:</translation>
    </message>
    <message>
        <source>Changes to unchecked documents will be lost.</source>
        <translation>Änderungen an nicht angekreuzten Dokumenten gehen verloren.</translation>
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
        <translation>Links drehen</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees counterclockwise</source>
        <translation>Alle Ebenen um 90 Grad gegen den Uhrzeigersinn drehen</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Rechts drehen</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees clockwise</source>
        <translation>Alle Ebenen um 90 Grad im Uhrzeigersinn drehen</translation>
    </message>
    <message>
        <source>Undo (Alt+Backspace; Ctrl+Z)</source>
        <translation>Rückgängig (Alt+Rücktaste; Strg+Z)</translation>
    </message>
    <message>
        <source>Undo the last command</source>
        <translation>Den letzten Befehl rückgängig machen</translation>
    </message>
    <message>
        <source>Redo (Shift+Alt+Backspace; Ctrl+Alt+Z)</source>
        <translation>Wiederholen (Umschalt+Alt+Rücktaste; Strg+Alt+Z)</translation>
    </message>
    <message>
        <source>Redo the last command</source>
        <translation>Den letzten Befehl wiederholen</translation>
    </message>
</context>
<context>
    <name>Colorpicker</name>
    <message>
        <source>Other</source>
        <translation>Andere</translation>
    </message>
</context>
<context>
    <name>CropBottomToolBar</name>
    <message>
        <source>Apply</source>
        <translation>Anwenden</translation>
    </message>
    <message>
        <source>Apply the crop</source>
        <translation>Den Zuschnitt anwenden</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Clear the crop rectangle</source>
        <translation>Das Zuschnittrechteck löschen</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Drittelregel</translation>
    </message>
    <message>
        <source>Show Rule of Thirds</source>
        <translation>Drittelregel zeigen</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Zuschnittrechteck drehen</translation>
    </message>
    <message>
        <source>Rotate the crop rectangle</source>
        <translation>Das Zuschnittrechteck drehen</translation>
    </message>
</context>
<context>
    <name>CropTool</name>
    <message>
        <source>Apply</source>
        <translation>Anwenden</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Zuschnittrechteck drehen</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Drittelregel</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Maintain aspect ratio</source>
        <translation>Verhältnis beibehalten</translation>
    </message>
    <message>
        <source>Crop Tool: Click and drag to draw crop rectangle. Right-click to clear.</source>
        <translation>Zuschneidewerkzeug: Klicken und ziehen Sie, um das Zuschnittrechteck zu zeichnen. Rechtsklick löscht es.</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Vorgaben:</translation>
    </message>
    <message>
        <source>Width:</source>
        <translation>Breite:</translation>
    </message>
    <message>
        <source>Height:</source>
        <translation>Höhe:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Winkel:</translation>
    </message>
</context>
<context>
    <name>CurveProfileBox</name>
    <message>
        <source>Auto Select</source>
        <translation>Automatisch wählen</translation>
    </message>
</context>
<context>
    <name>FineTuneControlPanel</name>
    <message>
        <source>Step 3: Fine-Tune</source>
        <translation>Schritt 3: Feinabstimmung</translation>
    </message>
    <message>
        <source>Crop Tool (R)</source>
        <translation>Zuschneidewerkzeug (R)</translation>
    </message>
    <message>
        <source>Crop Tool: Use to eliminate or crop areas of an image</source>
        <translation>Zuschneidewerkzeug: schneidet Bildbereiche weg oder zu</translation>
    </message>
    <message>
        <source>Straighten Tool</source>
        <translation>Begradigungswerkzeug</translation>
    </message>
    <message>
        <source>Straighten Tool: Use to rotate or straighten images</source>
        <translation>Begradigungswerkzeug: dreht oder begradigt Bilder</translation>
    </message>
    <message>
        <source>Red Eye Tool</source>
        <translation>Rote-Augen-Werkzeug</translation>
    </message>
    <message>
        <source>Red Eye Tool: Use to remove red eye</source>
        <translation>Rote-Augen-Werkzeug: entfernt rote Augen</translation>
    </message>
    <message>
        <source>Makeover Tool</source>
        <translation>Retuschewerkzeug</translation>
    </message>
    <message>
        <source>Makeover Tool: Use to improve facial characteristics</source>
        <translation>Retuschewerkzeug: verschönert Gesichter</translation>
    </message>
    <message>
        <source>Clone Brush (C)</source>
        <translation>Klonpinsel (C)</translation>
    </message>
    <message>
        <source>Clone Brush: Use to create brush strokes that duplicate part of an image</source>
        <translation>Klonpinsel: malt Pinselstriche, die einen Teil des Bildes duplizieren</translation>
    </message>
    <message>
        <source>Suggest Settings</source>
        <translation>Einstellungen vorschlagen</translation>
    </message>
    <message>
        <source>Brightness:</source>
        <translation>Helligkeit:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Tiefen:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Lichter:</translation>
    </message>
    <message>
        <source>Saturation:</source>
        <translation>Sättigung:</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Temperatur:</translation>
    </message>
    <message>
        <source>Cooler</source>
        <translation>Kühler</translation>
    </message>
    <message>
        <source>Warmer</source>
        <translation>Wärmer</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Tönung:</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violett</translation>
    </message>
    <message>
        <source>Radius:</source>
        <translation>Radius:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Stärke:</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Ineinanderkopieren</translation>
    </message>
    <message>
        <source>Hard Light</source>
        <translation>Hartes Licht</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Weiches Licht</translation>
    </message>
    <message>
        <source>Blend Mode:</source>
        <translation>Mischmodus:</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Weißabgleich</translation>
    </message>
    <message>
        <source>Brightness/Contrast</source>
        <translation>Helligkeit/Kontrast</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Kontrast:</translation>
    </message>
    <message>
        <source>Fill Light/Clarity</source>
        <translation>Aufhellen/Klarheit</translation>
    </message>
    <message>
        <source>Fill Light:</source>
        <translation>Aufhellen:</translation>
    </message>
    <message>
        <source>Clarity:</source>
        <translation>Klarheit:</translation>
    </message>
    <message>
        <source>Local Tone Mapping</source>
        <translation>Lokales Tone-Mapping</translation>
    </message>
    <message>
        <source>Block Size:</source>
        <translation>Blockgröße:</translation>
    </message>
    <message>
        <source>High Pass Sharpen</source>
        <translation>Hochpass-Schärfen</translation>
    </message>
    <message>
        <source>Digital Noise Removal</source>
        <translation>Digitale Rauschminderung</translation>
    </message>
    <message>
        <source>Detail:</source>
        <translation>Detail:</translation>
    </message>
    <message>
        <source>Correction blend:</source>
        <translation>Korrekturmischung:</translation>
    </message>
    <message>
        <source>Sharpening:</source>
        <translation>Schärfen:</translation>
    </message>
    <message>
        <source>%1: For Help, press F1</source>
        <translation>%1: Hilfe mit F1</translation>
    </message>
    <message>
        <source>Adjust %1</source>
        <translation>%1 anpassen</translation>
    </message>
    <message>
        <source>Quick Fix</source>
        <translation>Schnellkorrektur</translation>
    </message>
</context>
<context>
    <name>FineTuneWindow</name>
    <message>
        <source>Back</source>
        <translation>Zurück</translation>
    </message>
    <message>
        <source>Save and close</source>
        <translation>Speichern und schließen</translation>
    </message>
    <message>
        <source>Image: %1 x %2 x %3 - %4 bits/channel</source>
        <translation>Bild: %1 x %2 x %3 - %4 Bit/Kanal</translation>
    </message>
    <message>
        <source>Grey</source>
        <translation>Grau</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RGB</translation>
    </message>
    <message>
        <source>Save as</source>
        <translation>Speichern als</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Because of the requirements of the specified file format, the saved file 
will have a bit depth of 24 (16.7 million colors). Would you like to continue?</source>
        <translation>Wegen der Anforderungen des angegebenen Dateiformats hat die gespeicherte Datei 
eine Bittiefe von 24 (16,7 Millionen Farben). Möchten Sie fortfahren?</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 ist bereits vorhanden und wird ersetzt.</translation>
    </message>
    <message>
        <source>Image1</source>
        <translation>Bild1</translation>
    </message>
    <message>
        <source>Save changes to %1?</source>
        <translation>Änderungen an %1 speichern?</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>and %1 more</source>
        <translation>und %1 weitere</translation>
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
        <translation>Zoom auf 100&#xa0;%</translation>
    </message>
    <message>
        <source>View the image normally, with no zoom factor</source>
        <translation>Das Bild normal zeigen, ohne Zoomfaktor</translation>
    </message>
    <message>
        <source>Fit to Window</source>
        <translation>In Fenster einpassen</translation>
    </message>
    <message>
        <source>Zoom the current image to fit the window size</source>
        <translation>Das aktuelle Bild in das Fenster einpassen</translation>
    </message>
    <message>
        <source>Zoom out</source>
        <translation>Verkleinern</translation>
    </message>
    <message>
        <source>Zoom out (decreases apparent size)</source>
        <translation>Verkleinern (verringert die sichtbare Größe)</translation>
    </message>
    <message>
        <source>Zoom in</source>
        <translation>Vergrößern</translation>
    </message>
    <message>
        <source>Zoom in (increases apparent size)</source>
        <translation>Vergrößern (erhöht die sichtbare Größe)</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Verschieben</translation>
    </message>
    <message>
        <source>Pan Tool: Use to pan large images</source>
        <translation>Verschiebewerkzeug: verschiebt große Bilder</translation>
    </message>
</context>
<context>
    <name>MakeOverToolWidget</name>
    <message>
        <source>Strength:</source>
        <translation>Stärke:</translation>
    </message>
    <message>
        <source>Brush Size:</source>
        <translation>Pinselgröße:</translation>
    </message>
    <message>
        <source>Blemish Fixer</source>
        <translation>Hautkorrektur</translation>
    </message>
    <message>
        <source>Makeover - Blemish Fixer Tool: Click to remove blemishes.</source>
        <translation>Retusche - Hautkorrektur: Klicken Sie, um Hautunreinheiten zu entfernen.</translation>
    </message>
    <message>
        <source>Toothbrush</source>
        <translation>Zahnbürste</translation>
    </message>
    <message>
        <source>Makeover - Toothbrush Tool: Click to whiten teeth.</source>
        <translation>Retusche - Zahnbürste: Klicken Sie, um Zähne aufzuhellen.</translation>
    </message>
    <message>
        <source>Eye Drop</source>
        <translation>Augentropfen</translation>
    </message>
    <message>
        <source>Makeover - Eye Drop Tool: Click to whiten eyes.</source>
        <translation>Retusche - Augentropfen: Klicken Sie, um Augen aufzuhellen.</translation>
    </message>
    <message>
        <source>Suntan</source>
        <translation>Bräune</translation>
    </message>
    <message>
        <source>Makeover - Suntan Brush: Click and drag to apply suntan.</source>
        <translation>Retusche - Bräunungspinsel: Klicken und ziehen Sie, um Bräune aufzutragen.</translation>
    </message>
    <message>
        <source>Thinify</source>
        <translation>Schlanker</translation>
    </message>
    <message>
        <source>Makeover - Thinify Tool: Click to make thinner.</source>
        <translation>Retusche - Schlanker: Klicken Sie, um schlanker zu machen.</translation>
    </message>
</context>
<context>
    <name>MergeControlPanel</name>
    <message>
        <source>Auto crop</source>
        <translation>Auto-Zuschnitt</translation>
    </message>
    <message>
        <source>Align</source>
        <translation>Ausrichten</translation>
    </message>
    <message>
        <source>Show brushstrokes</source>
        <translation>Pinselstriche zeigen</translation>
    </message>
    <message>
        <source>Preview Alignment</source>
        <translation>Ausrichtungsvorschau</translation>
    </message>
    <message>
        <source>EV interval:</source>
        <translation>EV-Abstand:</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Nach Kanten</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Nach Merkmalen</translation>
    </message>
    <message>
        <source>Auto brush</source>
        <translation>Auto-Pinsel</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Brush in</source>
        <translation>Einpinseln</translation>
    </message>
    <message>
        <source>Brush out</source>
        <translation>Auspinseln</translation>
    </message>
    <message>
        <source>Eraser</source>
        <translation>Radierer</translation>
    </message>
    <message>
        <source>Alignment:</source>
        <translation>Ausrichtung:</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Methode:</translation>
    </message>
    <message>
        <source>Custom editing:</source>
        <translation>Eigene Bearbeitung:</translation>
    </message>
    <message>
        <source>Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke.</source>
        <translation>Klicken Sie in der Leiste auf eine Miniatur und pinseln Sie im Vorschaufenster Bereiche ein oder aus. Mit dem Radierer verfeinern oder entfernen Sie einen Pinselstrich.</translation>
    </message>
    <message>
        <source>Brush size:</source>
        <translation>Pinselgröße:</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profil der Kamera-Empfindlichkeitskurve:</translation>
    </message>
    <message>
        <source>Step 1: Merge</source>
        <translation>Schritt 1: Zusammenführen</translation>
    </message>
    <message>
        <source>Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image.

For best results, vary only the shutter speed and keep the camera steady between shots.</source>
        <translation>Fügen Sie zwei oder mehr Fotos derselben Szene zu einem schön belichteten Bild mit hohem Dynamikumfang (HDR) zusammen.

Am besten ändern Sie nur die Verschlusszeit und halten die Kamera zwischen den Aufnahmen ruhig.</translation>
    </message>
    <message>
        <source>If ghosts remain where someone moved, select one photo and brush that area in.</source>
        <translation>Bleiben Geisterbilder, wo sich jemand bewegt hat, wählen Sie ein Foto und pinseln diesen Bereich ein.</translation>
    </message>
</context>
<context>
    <name>PageFrame</name>
    <message>
        <source>Process</source>
        <translation>Verarbeiten</translation>
    </message>
</context>
<context>
    <name>PresetsAccordion</name>
    <message>
        <source>Presets</source>
        <translation>Vorgaben</translation>
    </message>
    <message>
        <source>Save</source>
        <translation>Speichern</translation>
    </message>
    <message>
        <source>Preset Options</source>
        <translation>Vorgabenoptionen</translation>
    </message>
    <message>
        <source>Load</source>
        <translation>Laden</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Löschen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Vorgabe speichern</translation>
    </message>
    <message>
        <source>Preset name:</source>
        <translation>Vorgabenname:</translation>
    </message>
    <message>
        <source>	
You must type a file name.	
</source>
        <translation>	
Sie müssen einen Dateinamen eingeben.	
</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Öffnen</translation>
    </message>
    <message>
        <source>Optimization Files(*.hdrParams);;*.*</source>
        <translation>Optimierungsdateien(*.hdrParams);;*.*</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>All the presets that you have saved will be deleted and the default
presets will be stored. Continue?</source>
        <translation>Alle Ihre gespeicherten Vorgaben werden gelöscht, und die
Standardvorgaben werden gespeichert. Fortfahren?</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be deleted.</source>
        <translation>„%1“ kann nicht gelöscht werden.</translation>
    </message>
    <message>
        <source>Black and White</source>
        <translation>Schwarzweiß</translation>
    </message>
    <message>
        <source>Black and White Dramatic</source>
        <translation>S/W dramatisch</translation>
    </message>
    <message>
        <source>Crisp Detail</source>
        <translation>Klare Details</translation>
    </message>
    <message>
        <source>Deep Sky</source>
        <translation>Tiefer Himmel</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Dramatisch</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Natürlich</translation>
    </message>
    <message>
        <source>Open Shadows</source>
        <translation>Offene Schatten</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Weiches Licht</translation>
    </message>
    <message>
        <source>Vivid</source>
        <translation>Lebhaft</translation>
    </message>
    <message>
        <source>Warm Evening</source>
        <translation>Warmer Abend</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Ein Name darf kein „/“ enthalten.</translation>
    </message>
</context>
<context>
    <name>PresetsToolWidget</name>
    <message>
        <source>Save preset</source>
        <translation>Vorgabe speichern</translation>
    </message>
    <message>
        <source>Reset to default</source>
        <translation>Auf Standard zurücksetzen</translation>
    </message>
    <message>
        <source>
There was an error trying to load your preset
</source>
        <translation>
Beim Laden Ihrer Vorgabe trat ein Fehler auf
</translation>
    </message>
    <message>
        <source>Small blend</source>
        <translation>Wenig überblenden</translation>
    </message>
    <message>
        <source>Medium blend</source>
        <translation>Mittel überblenden</translation>
    </message>
    <message>
        <source>Large blend</source>
        <translation>Stark überblenden</translation>
    </message>
    <message>
        <source>Free form</source>
        <translation>Freie Form</translation>
    </message>
    <message>
        <source>Original proportions</source>
        <translation>Originalverhältnis</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Quadrat</translation>
    </message>
    <message>
        <source>Rotate 45 Left</source>
        <translation>45° nach links drehen</translation>
    </message>
    <message>
        <source>Rotate 45 Left with Crop</source>
        <translation>45° nach links drehen, zugeschnitten</translation>
    </message>
    <message>
        <source>Rotate 45 Right</source>
        <translation>45° nach rechts drehen</translation>
    </message>
    <message>
        <source>Rotate 45 Right with Crop</source>
        <translation>45° nach rechts drehen, zugeschnitten</translation>
    </message>
    <message>
        <source>+Default</source>
        <translation>+Standard</translation>
    </message>
    <message>
        <source>+Round 05</source>
        <translation>+Rund 05</translation>
    </message>
    <message>
        <source>+Round 10</source>
        <translation>+Rund 10</translation>
    </message>
    <message>
        <source>+Round 25</source>
        <translation>+Rund 25</translation>
    </message>
    <message>
        <source>+Round 50</source>
        <translation>+Rund 50</translation>
    </message>
    <message>
        <source>+Square 01</source>
        <translation>+Eckig 01</translation>
    </message>
    <message>
        <source>+Square 05</source>
        <translation>+Eckig 05</translation>
    </message>
    <message>
        <source>+Square 10</source>
        <translation>+Eckig 10</translation>
    </message>
    <message>
        <source>+Square 25</source>
        <translation>+Eckig 25</translation>
    </message>
    <message>
        <source>+Square 50</source>
        <translation>+Eckig 50</translation>
    </message>
</context>
<context>
    <name>ProcessingDialog</name>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Processing</source>
        <translation>Verarbeitung</translation>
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
        <translation>Glintmark HDR ist bereits geöffnet.</translation>
    </message>
    <message>
        <source>Not enough memory to complete this action. Please close one or more documents or applications and try again.</source>
        <translation>Der Arbeitsspeicher reicht für diese Aktion nicht aus. Bitte schließen Sie Dokumente oder Programme und versuchen Sie es noch einmal.</translation>
    </message>
    <message>
        <source>The photos differ in size or kind.</source>
        <translation>Die Fotos unterscheiden sich in Größe oder Art.</translation>
    </message>
    <message>
        <source>Results:
Files processed:%0
Files not processed:%1</source>
        <translation>Ergebnis:
Verarbeitete Dateien: %0
Nicht verarbeitete Dateien: %1</translation>
    </message>
    <message>
        <source>saved as %1</source>
        <translation>gespeichert als %1</translation>
    </message>
    <message>
        <source>%1
can&apos;t be read</source>
        <translation>%1
kann nicht gelesen werden</translation>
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
        <translation>„%1“ ist keine Vorgabe.</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Öffnen</translation>
    </message>
    <message>
        <source>All Files (*.*)</source>
        <translation>Alle Dateien (*.*)</translation>
    </message>
    <message>
        <source>PNG files ( *.png *.PNG )</source>
        <translation>PNG-Dateien ( *.png *.PNG )</translation>
    </message>
    <message>
        <source>RAW Camera Data(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)</source>
        <translation>RAW-Kameradaten(*.dng *.crw *.cr2);;CRW Canon RAW(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax RAW(*.pef);;DCR Kodak RAW(*.dcr);;ORF Olympus RAW(*.orf);;RAF Fuji RAW(*.raf );;MRW Minolta RAW(*.mrw);;SRF Sony RAW(*.arw *.sr2 *.srf);;X3F Sigma RAW(*.x3f );;DNG Digitales Negativ(*.dng);;KDC Kodak Digitalkameradatei(*.k25 *kdc)</translation>
    </message>
    <message>
        <source>Current:</source>
        <translation>Aktuell:</translation>
    </message>
    <message>
        <source>Original:</source>
        <translation>Original:</translation>
    </message>
    <message>
        <source>DNG RAW files ( *.dng *.DNG )</source>
        <translation>DNG-RAW-Dateien ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>Fuji-RAW-Dateien ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>Kodak-RAW-Dateien ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>Minolta-RAW-Dateien ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>Panasonic-RAW-Dateien ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>Panasonic-RAW-Dateien ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>Samsung-RAW-Dateien ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>Allgemeine TIFF-Dateien ( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>Allgemeine JPEG-Dateien ( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>Sony-RAW-Dateien ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>Pentax/Samsung-RAW-Dateien ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>Sony-RAW-Dateien ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>Olympus-RAW-Dateien ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>Canon-RAW-Dateien ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>Canon-RAW-Dateien ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>Nikon-RAW-Dateien ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Unknown exception</source>
        <translation>Unbekannter Fehler</translation>
    </message>
    <message>
        <source>Unsupported Format</source>
        <translation>Nicht unterstütztes Format</translation>
    </message>
    <message>
        <source>Invalid Data</source>
        <translation>Ungültige Daten</translation>
    </message>
    <message>
        <source>File Not Found</source>
        <translation>Datei nicht gefunden</translation>
    </message>
    <message>
        <source>Load Image Failed</source>
        <translation>Das Bild konnte nicht geladen werden</translation>
    </message>
    <message>
        <source>thumbnail read failed</source>
        <translation>Die Miniatur konnte nicht gelesen werden</translation>
    </message>
    <message>
        <source>The picture is too large for a TIFF file.</source>
        <translation>Das Bild ist zu groß für eine TIFF-Datei.</translation>
    </message>
    <message>
        <source>Null Image</source>
        <translation>Leeres Bild</translation>
    </message>
    <message>
        <source>Open file failed</source>
        <translation>Die Datei konnte nicht geöffnet werden</translation>
    </message>
    <message>
        <source>The photos don&apos;t overlap.</source>
        <translation>Die Fotos überlappen sich nicht.</translation>
    </message>
    <message>
        <source>The photos lie too far apart to be aligned.</source>
        <translation>Die Fotos liegen zu weit auseinander, um ausgerichtet zu werden.</translation>
    </message>
    <message>
        <source>read failed</source>
        <translation>Lesen fehlgeschlagen</translation>
    </message>
    <message>
        <source>not processed</source>
        <translation>nicht verarbeitet</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Die Datei ist beschädigt: Ein Teil des Bildes fehlt.</translation>
    </message>
    <message>
        <source>What you have done here will be lost. Do you want to go on?</source>
        <translation>Was Sie hier gemacht haben, geht verloren. Möchten Sie fortfahren?</translation>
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
        <translation>Rote-Augen-Werkzeug: Klicken Sie, um rote Augen zu entfernen</translation>
    </message>
    <message>
        <source>Size of Red-Eye:</source>
        <translation>Größe der roten Augen:</translation>
    </message>
</context>
<context>
    <name>SavePresetDialog</name>
    <message>
        <source>Save Preset</source>
        <translation>Vorgabe speichern</translation>
    </message>
    <message>
        <source>Create Brush Tip</source>
        <translation>Pinselspitze erstellen</translation>
    </message>
    <message>
        <source>Preset &amp;name:</source>
        <translation>Vorgaben&amp;name:</translation>
    </message>
    <message>
        <source>&amp;Author:</source>
        <translation>&amp;Autor:</translation>
    </message>
    <message>
        <source>&amp;Copyright:</source>
        <translation>&amp;Copyright:</translation>
    </message>
    <message>
        <source>&amp;Description:</source>
        <translation>&amp;Beschreibung:</translation>
    </message>
    <message>
        <source>You must type a file name.</source>
        <translation>Sie müssen einen Dateinamen eingeben.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Ein Name darf kein „/“ enthalten.</translation>
    </message>
</context>
<context>
    <name>SourcePage</name>
    <message>
        <source>The images could not be merged.</source>
        <translation>Die Bilder konnten nicht zusammengeführt werden.</translation>
    </message>
</context>
<context>
    <name>SplitControlPanel</name>
    <message>
        <source>Split Photo</source>
        <translation>Foto aufteilen</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profil der Kamera-Empfindlichkeitskurve:</translation>
    </message>
    <message>
        <source>EV Interval</source>
        <translation>EV-Abstand</translation>
    </message>
    <message>
        <source>Center Exposure</source>
        <translation>Mittlere Belichtung</translation>
    </message>
    <message>
        <source>Step 1: Split Photo</source>
        <translation>Schritt 1: Foto aufteilen</translation>
    </message>
    <message>
        <source>Split a single RAW photo into three exposures and combine the results to create an HDR-style effect.</source>
        <translation>Teilen Sie ein einzelnes RAW-Foto in drei Belichtungen auf und fügen Sie sie zu einem Bild mit HDR-Effekt zusammen.</translation>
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
        <translation>Wenn Sie die Miniatur eines aufgeteilten Fotos entfernen, werden das Foto und alle zugehörigen Miniaturen aus der Leiste entfernt.                                   
Mit der Schaltfläche „Fotos hinzufügen“ können Sie dann ein neues Foto wählen</translation>
    </message>
    <message>
        <source>Removed</source>
        <translation>Entfernt</translation>
    </message>
    <message>
        <source>You have changed your settings without clicking &quot;Split photo&quot; to apply the changes. Do you want to apply the changes before continuing?
</source>
        <translation>Sie haben Einstellungen geändert, ohne sie mit „Foto aufteilen“ anzuwenden. Möchten Sie die Änderungen anwenden, bevor Sie fortfahren?
</translation>
    </message>
</context>
<context>
    <name>StatusBar</name>
    <message>
        <source>For Help, press F1</source>
        <translation>Hilfe mit F1</translation>
    </message>
    <message>
        <source>Press ESC to Abort</source>
        <translation>ESC drücken, um abzubrechen</translation>
    </message>
</context>
<context>
    <name>StraightenToolPanel</name>
    <message>
        <source>Crop image</source>
        <translation>Bild zuschneiden</translation>
    </message>
    <message>
        <source>Apply</source>
        <translation>Anwenden</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>Straighten Tool: Drag rotation points to surface that should be horizontal or vertical, then click Apply</source>
        <translation>Begradigungswerkzeug: Ziehen Sie die Drehpunkte auf eine Fläche, die waagerecht oder senkrecht sein soll, und klicken Sie auf „Anwenden“</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Make vertical</source>
        <translation>Senkrecht</translation>
    </message>
    <message>
        <source>Make horizontal</source>
        <translation>Waagerecht</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Vorgaben:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Winkel:</translation>
    </message>
    <message>
        <source>Mode:</source>
        <translation>Modus:</translation>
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
        <translation>Hilfe</translation>
    </message>
    <message>
        <source>Minimize</source>
        <translation>Minimieren</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Wiederherstellen</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Maximieren</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
</context>
<context>
    <name>ThumbnailGroupView</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Klicken Sie auf „Fotos hinzufügen“, um Dateien aufzunehmen.</translation>
    </message>
</context>
<context>
    <name>ThumbnailSlideBar</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Klicken Sie auf „Fotos hinzufügen“, um Dateien aufzunehmen.</translation>
    </message>
    <message>
        <source>Add Photos</source>
        <translation>Fotos hinzufügen</translation>
    </message>
    <message>
        <source>Remove Photos</source>
        <translation>Fotos entfernen</translation>
    </message>
</context>
<context>
    <name>ThumbnailToolBar</name>
    <message>
        <source>Add Photos</source>
        <translation>Fotos hinzufügen</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Aktualisieren</translation>
    </message>
    <message>
        <source>Number of photos: %0</source>
        <translation>Anzahl der Fotos: %0</translation>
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
        <translation>Nein</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>Wiederholen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
</context>
<context>
    <name>WelcomeDialog</name>
    <message>
        <source>Don&apos;t show this window again</source>
        <translation>Dieses Fenster nicht mehr zeigen</translation>
    </message>
    <message>
        <source>Getting Started</source>
        <translation>Erste Schritte</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
</context>
</TS>
