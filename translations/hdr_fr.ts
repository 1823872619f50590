<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="fr" sourcelanguage="en">
<context>
    <name>AdjustmentsControlPanel</name>
    <message>
        <source>Preview results</source>
        <translation>Aperçu du résultat</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Balance des blancs</translation>
    </message>
    <message>
        <source>Dropper tool</source>
        <translation>Outil Pipette</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Natural detail</source>
        <translation>Détail naturel</translation>
    </message>
    <message>
        <source>Creative detail</source>
        <translation>Détail créatif</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>B&amp;&amp;W</source>
        <translation>N&amp;&amp;B</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Température&#xa0;:</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Teinte&#xa0;:</translation>
    </message>
    <message>
        <source>Vibrancy:</source>
        <translation>Vibrance&#xa0;:</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Contraste&#xa0;:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Hautes lumières&#xa0;:</translation>
    </message>
    <message>
        <source>Midtones:</source>
        <translation>Tons moyens&#xa0;:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Ombres&#xa0;:</translation>
    </message>
    <message>
        <source>Local highlights:</source>
        <translation>Hautes lumières locales&#xa0;:</translation>
    </message>
    <message>
        <source>Local midtones:</source>
        <translation>Tons moyens locaux&#xa0;:</translation>
    </message>
    <message>
        <source>Local shadows:</source>
        <translation>Ombres locales&#xa0;:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Force&#xa0;:</translation>
    </message>
    <message>
        <source>Blocks (x by x):</source>
        <translation>Blocs (x par x)&#xa0;:</translation>
    </message>
    <message>
        <source>Step 2: HDR Adjustments</source>
        <translation>Étape 2&#xa0;: Ajustements HDR</translation>
    </message>
    <message>
        <source>Use the tools below to adjust the color and tone of your HDR image.</source>
        <translation>Utilisez les outils ci-dessous pour ajuster les couleurs et les tons de votre image HDR.</translation>
    </message>
</context>
<context>
    <name>AdjustmentsNavigateItem</name>
    <message>
        <source>Create HDR file</source>
        <translation>Créer un fichier HDR</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Retour</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 existe déjà. Il sera remplacé.</translation>
    </message>
    <message>
        <source>save HDR file</source>
        <translation>enregistrer le fichier HDR</translation>
    </message>
</context>
<context>
    <name>BatchProcessControlPanel</name>
    <message>
        <source>Batch Process</source>
        <translation>Traitement par lots</translation>
    </message>
    <message>
        <source>You can group photos by number or by shooting time and batch process the groups with the selected HDR preset.</source>
        <translation>Vous pouvez grouper les photos par nombre ou par heure de prise de vue, et traiter les groupes par lots avec le préréglage HDR sélectionné.</translation>
    </message>
    <message>
        <source>Browse for Folder</source>
        <translation>Rechercher un dossier</translation>
    </message>
    <message>
        <source>JPEG</source>
        <translation>JPEG</translation>
    </message>
    <message>
        <source>8 bit TIFF</source>
        <translation>TIFF 8 bits</translation>
    </message>
    <message>
        <source>16 bit TIFF</source>
        <translation>TIFF 16 bits</translation>
    </message>
    <message>
        <source>JPEG quality:</source>
        <translation>Qualité JPEG&#xa0;:</translation>
    </message>
    <message>
        <source>Save .hdr file</source>
        <translation>Enregistrer le fichier .hdr</translation>
    </message>
    <message>
        <source>Save processed files in:</source>
        <translation>Enregistrer les fichiers traités dans&#xa0;:</translation>
    </message>
    <message>
        <source>Save as:</source>
        <translation>Enregistrer sous&#xa0;:</translation>
    </message>
    <message>
        <source>Sets</source>
        <translation>Jeux</translation>
    </message>
    <message>
        <source>Time</source>
        <translation>Heure</translation>
    </message>
    <message>
        <source>Photos per set</source>
        <translation>Photos par jeu</translation>
    </message>
    <message>
        <source>Seconds per group</source>
        <translation>Secondes par groupe</translation>
    </message>
    <message>
        <source>Group photos by:</source>
        <translation>Grouper les photos par&#xa0;:</translation>
    </message>
    <message>
        <source>Auto-align</source>
        <translation>Alignement auto</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Par contours</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Par points clés</translation>
    </message>
    <message>
        <source>Auto crop</source>
        <translation>Recadrage auto</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Méthode&#xa0;:</translation>
    </message>
</context>
<context>
    <name>BatchProcessResultDialog</name>
    <message>
        <source>Batch Merge</source>
        <translation>Fusion par lots</translation>
    </message>
    <message>
        <source>Go to files</source>
        <translation>Aller aux fichiers</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
</context>
<context>
    <name>BatchProcessWindow</name>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Process</source>
        <translation>Traiter</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Arrêter</translation>
    </message>
    <message>
        <source>These photos can&apos;t be read:</source>
        <translation>Ces photos ne peuvent pas être lues&#xa0;:</translation>
    </message>
    <message>
        <source>Some photos do not have time information. Please choose another grouping option</source>
        <translation>Certaines photos n’ont pas d’information d’heure. Choisissez une autre option de groupement</translation>
    </message>
    <message>
        <source>The folder &quot;%1&quot; can&apos;t be created.</source>
        <translation>Le dossier «&#xa0;%1&#xa0;» ne peut pas être créé.</translation>
    </message>
</context>
<context>
    <name>BrushToolWidget</name>
    <message>
        <source>Text</source>
        <translation>Texte</translation>
    </message>
    <message>
        <source>Large Thumbnails</source>
        <translation>Grandes vignettes</translation>
    </message>
    <message>
        <source>Small Thumbnails</source>
        <translation>Petites vignettes</translation>
    </message>
    <message>
        <source>View Types</source>
        <translation>Types d’affichage</translation>
    </message>
    <message>
        <source>%1
Size:%2,Hardness:%3,Step:%4
Density:%5,Thickness:%6,Rotation:%7
Shape:%8</source>
        <translation>%1
Taille&#xa0;: %2, dureté&#xa0;: %3, pas&#xa0;: %4
Densité&#xa0;: %5, épaisseur&#xa0;: %6, rotation&#xa0;: %7
Forme&#xa0;: %8</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rond</translation>
    </message>
    <message>
        <source>Rectangle</source>
        <translation>Rectangle</translation>
    </message>
</context>
<context>
    <name>CloneBrushToolPanel</name>
    <message>
        <source>Clone Brush: Right-click on any image to select source, then click and drag to clone.</source>
        <translation>Pinceau de clonage&#xa0;: cliquez avec le bouton droit sur une image pour choisir la source, puis cliquez et faites glisser pour cloner.</translation>
    </message>
    <message>
        <source>Round</source>
        <translation>Rond</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Carré</translation>
    </message>
    <message>
        <source>Shape:</source>
        <translation>Forme&#xa0;:</translation>
    </message>
    <message>
        <source>Size:</source>
        <translation>Taille&#xa0;:</translation>
    </message>
    <message>
        <source>Hardness:</source>
        <translation>Dureté&#xa0;:</translation>
    </message>
    <message>
        <source>Opacity:</source>
        <translation>Opacité&#xa0;:</translation>
    </message>
    <message>
        <source>Step:</source>
        <translation>Pas&#xa0;:</translation>
    </message>
    <message>
        <source>Density:</source>
        <translation>Densité&#xa0;:</translation>
    </message>
    <message>
        <source>Thickness:</source>
        <translation>Épaisseur&#xa0;:</translation>
    </message>
    <message>
        <source>Rotation:</source>
        <translation>Rotation&#xa0;:</translation>
    </message>
    <message>
        <source>Blend mode:</source>
        <translation>Mode de fusion&#xa0;:</translation>
    </message>
    <message>
        <source>
Right-click to select source.
</source>
        <translation>
Cliquez avec le bouton droit pour choisir la source.
</translation>
    </message>
    <message>
        <source>Normal</source>
        <translation>Normal</translation>
    </message>
    <message>
        <source>Darken</source>
        <translation>Obscurcir</translation>
    </message>
    <message>
        <source>Lighten</source>
        <translation>Éclaircir</translation>
    </message>
    <message>
        <source>Hue</source>
        <translation>Teinte</translation>
    </message>
    <message>
        <source>Hue (Legacy)</source>
        <translation>Teinte (ancien)</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturation</translation>
    </message>
    <message>
        <source>Saturation (Legacy)</source>
        <translation>Saturation (ancien)</translation>
    </message>
    <message>
        <source>Color</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Color (Legacy)</source>
        <translation>Couleur (ancien)</translation>
    </message>
    <message>
        <source>Luminance</source>
        <translation>Luminance</translation>
    </message>
    <message>
        <source>Luminance (Legacy)</source>
        <translation>Luminance (ancien)</translation>
    </message>
    <message>
        <source>Multiply</source>
        <translation>Produit</translation>
    </message>
    <message>
        <source>Screen</source>
        <translation>Superposition</translation>
    </message>
    <message>
        <source>Dissolve</source>
        <translation>Fondu</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Incrustation</translation>
    </message>
    <message>
        <source>HardLight</source>
        <translation>Lumière crue</translation>
    </message>
    <message>
        <source>SoftLight</source>
        <translation>Lumière tamisée</translation>
    </message>
    <message>
        <source>Difference</source>
        <translation>Différence</translation>
    </message>
    <message>
        <source>Dodge</source>
        <translation>Densité -</translation>
    </message>
    <message>
        <source>Burn</source>
        <translation>Densité +</translation>
    </message>
    <message>
        <source>Exclusion</source>
        <translation>Exclusion</translation>
    </message>
    <message>
        <source>Paint Behind</source>
        <translation>Peindre derrière</translation>
    </message>
    <message>
        <source>Continuous</source>
        <translation>Continu</translation>
    </message>
    <message>
        <source>Aligned mode</source>
        <translation>Mode aligné</translation>
    </message>
    <message>
        <source>A stroke covers evenly, even where it crosses itself</source>
        <translation>Un trait couvre uniformément, même là où il se croise</translation>
    </message>
    <message>
        <source>The source keeps moving with the brush from stroke to stroke</source>
        <translation>La source suit le pinceau d’un trait à l’autre</translation>
    </message>
</context>
<context>
    <name>CloseDialog</name>
    <message>
        <source>Close All Files</source>
        <translation>Fermer tous les fichiers</translation>
    </message>
    <message>
        <source>Save Selected</source>
        <translation>Enregistrer la sélection</translation>
    </message>
    <message>
        <source>Close All</source>
        <translation>Tout fermer</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Help</source>
        <translation>Aide</translation>
    </message>
    <message>
        <source>Modified open documents to be saved:</source>
        <translation>Documents ouverts modifiés à enregistrer&#xa0;:</translation>
    </message>
    <message>
        <source>Changes to unchecked documents will be lost.</source>
        <translation>Les modifications des documents non cochés seront perdues.</translation>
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
        <translation>Pivoter à gauche</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees counterclockwise</source>
        <translation>Pivoter tous les calques de 90 degrés dans le sens antihoraire</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Pivoter à droite</translation>
    </message>
    <message>
        <source>Rotate all layers 90 degrees clockwise</source>
        <translation>Pivoter tous les calques de 90 degrés dans le sens horaire</translation>
    </message>
    <message>
        <source>Undo (Alt+Backspace; Ctrl+Z)</source>
        <translation>Annuler (Alt+Retour arrière&#xa0;; Ctrl+Z)</translation>
    </message>
    <message>
        <source>Undo the last command</source>
        <translation>Annuler la dernière commande</translation>
    </message>
    <message>
        <source>Redo (Shift+Alt+Backspace; Ctrl+Alt+Z)</source>
        <translation>Rétablir (Maj+Alt+Retour arrière&#xa0;; Ctrl+Alt+Z)</translation>
    </message>
    <message>
        <source>Redo the last command</source>
        <translation>Rétablir la dernière commande</translation>
    </message>
</context>
<context>
    <name>Colorpicker</name>
    <message>
        <source>Other</source>
        <translation>Autre</translation>
    </message>
</context>
<context>
    <name>CropBottomToolBar</name>
    <message>
        <source>Apply</source>
        <translation>Appliquer</translation>
    </message>
    <message>
        <source>Apply the crop</source>
        <translation>Appliquer le recadrage</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Effacer</translation>
    </message>
    <message>
        <source>Clear the crop rectangle</source>
        <translation>Effacer le rectangle de recadrage</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Règle des tiers</translation>
    </message>
    <message>
        <source>Show Rule of Thirds</source>
        <translation>Afficher la règle des tiers</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Pivoter le rectangle de recadrage</translation>
    </message>
    <message>
        <source>Rotate the crop rectangle</source>
        <translation>Pivoter le rectangle de recadrage</translation>
    </message>
</context>
<context>
    <name>CropTool</name>
    <message>
        <source>Apply</source>
        <translation>Appliquer</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Effacer</translation>
    </message>
    <message>
        <source>Rotate Crop Rectangle</source>
        <translation>Pivoter le rectangle de recadrage</translation>
    </message>
    <message>
        <source>Rule of Thirds</source>
        <translation>Règle des tiers</translation>
    </message>
</context>
<context>
    <name>CropToolWidget</name>
    <message>
        <source>Maintain aspect ratio</source>
        <translation>Conserver le ratio</translation>
    </message>
    <message>
        <source>Crop Tool: Click and drag to draw crop rectangle. Right-click to clear.</source>
        <translation>Outil Recadrage&#xa0;: cliquez et faites glisser pour tracer le rectangle de recadrage. Cliquez avec le bouton droit pour l’effacer.</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Préréglages&#xa0;:</translation>
    </message>
    <message>
        <source>Width:</source>
        <translation>Largeur&#xa0;:</translation>
    </message>
    <message>
        <source>Height:</source>
        <translation>Hauteur&#xa0;:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Angle&#xa0;:</translation>
    </message>
</context>
<context>
    <name>CurveProfileBox</name>
    <message>
        <source>Auto Select</source>
        <translation>Sélection auto</translation>
    </message>
</context>
<context>
    <name>FineTuneControlPanel</name>
    <message>
        <source>Step 3: Fine-Tune</source>
        <translation>Étape 3&#xa0;: Peaufiner</translation>
    </message>
    <message>
        <source>Crop Tool (R)</source>
        <translation>Outil Recadrage (R)</translation>
    </message>
    <message>
        <source>Crop Tool: Use to eliminate or crop areas of an image</source>
        <translation>Outil Recadrage&#xa0;: pour éliminer ou rogner des parties d’une image</translation>
    </message>
    <message>
        <source>Straighten Tool</source>
        <translation>Outil Redresser</translation>
    </message>
    <message>
        <source>Straighten Tool: Use to rotate or straighten images</source>
        <translation>Outil Redresser&#xa0;: pour pivoter ou redresser des images</translation>
    </message>
    <message>
        <source>Red Eye Tool</source>
        <translation>Outil Yeux rouges</translation>
    </message>
    <message>
        <source>Red Eye Tool: Use to remove red eye</source>
        <translation>Outil Yeux rouges&#xa0;: pour corriger les yeux rouges</translation>
    </message>
    <message>
        <source>Makeover Tool</source>
        <translation>Outil Maquillage</translation>
    </message>
    <message>
        <source>Makeover Tool: Use to improve facial characteristics</source>
        <translation>Outil Maquillage&#xa0;: pour améliorer les traits du visage</translation>
    </message>
    <message>
        <source>Clone Brush (C)</source>
        <translation>Pinceau de clonage (C)</translation>
    </message>
    <message>
        <source>Clone Brush: Use to create brush strokes that duplicate part of an image</source>
        <translation>Pinceau de clonage&#xa0;: pour créer des coups de pinceau qui dupliquent une partie d’une image</translation>
    </message>
    <message>
        <source>Suggest Settings</source>
        <translation>Suggérer des réglages</translation>
    </message>
    <message>
        <source>Brightness:</source>
        <translation>Luminosité&#xa0;:</translation>
    </message>
    <message>
        <source>Shadows:</source>
        <translation>Ombres&#xa0;:</translation>
    </message>
    <message>
        <source>Highlights:</source>
        <translation>Hautes lumières&#xa0;:</translation>
    </message>
    <message>
        <source>Saturation:</source>
        <translation>Saturation&#xa0;:</translation>
    </message>
    <message>
        <source>Temperature:</source>
        <translation>Température&#xa0;:</translation>
    </message>
    <message>
        <source>Cooler</source>
        <translation>Plus froid</translation>
    </message>
    <message>
        <source>Warmer</source>
        <translation>Plus chaud</translation>
    </message>
    <message>
        <source>Tint:</source>
        <translation>Teinte&#xa0;:</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Violet</translation>
    </message>
    <message>
        <source>Radius:</source>
        <translation>Rayon&#xa0;:</translation>
    </message>
    <message>
        <source>Strength:</source>
        <translation>Force&#xa0;:</translation>
    </message>
    <message>
        <source>Overlay</source>
        <translation>Incrustation</translation>
    </message>
    <message>
        <source>Hard Light</source>
        <translation>Lumière crue</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Lumière tamisée</translation>
    </message>
    <message>
        <source>Blend Mode:</source>
        <translation>Mode de fusion&#xa0;:</translation>
    </message>
    <message>
        <source>White Balance</source>
        <translation>Balance des blancs</translation>
    </message>
    <message>
        <source>Brightness/Contrast</source>
        <translation>Luminosité/Contraste</translation>
    </message>
    <message>
        <source>Contrast:</source>
        <translation>Contraste&#xa0;:</translation>
    </message>
    <message>
        <source>Fill Light/Clarity</source>
        <translation>Débouchage/Clarté</translation>
    </message>
    <message>
        <source>Fill Light:</source>
        <translation>Débouchage&#xa0;:</translation>
    </message>
    <message>
        <source>Clarity:</source>
        <translation>Clarté&#xa0;:</translation>
    </message>
    <message>
        <source>Local Tone Mapping</source>
        <translation>Mappage tonal local</translation>
    </message>
    <message>
        <source>Block Size:</source>
        <translation>Taille de bloc&#xa0;:</translation>
    </message>
    <message>
        <source>High Pass Sharpen</source>
        <translation>Netteté passe-haut</translation>
    </message>
    <message>
        <source>Digital Noise Removal</source>
        <translation>Réduction du bruit numérique</translation>
    </message>
    <message>
        <source>Detail:</source>
        <translation>Détail&#xa0;:</translation>
    </message>
    <message>
        <source>Correction blend:</source>
        <translation>Fusion correction&#xa0;:</translation>
    </message>
    <message>
        <source>Sharpening:</source>
        <translation>Netteté&#xa0;:</translation>
    </message>
    <message>
        <source>%1: For Help, press F1</source>
        <translation>%1&#xa0;: pour obtenir de l’aide, appuyez sur F1</translation>
    </message>
    <message>
        <source>Adjust %1</source>
        <translation>Ajuster %1</translation>
    </message>
    <message>
        <source>Quick Fix</source>
        <translation>Correction rapide</translation>
    </message>
</context>
<context>
    <name>FineTuneWindow</name>
    <message>
        <source>Back</source>
        <translation>Retour</translation>
    </message>
    <message>
        <source>Save and close</source>
        <translation>Enregistrer et fermer</translation>
    </message>
    <message>
        <source>Image: %1 x %2 x %3 - %4 bits/channel</source>
        <translation>Image&#xa0;: %1 x %2 x %3 - %4 bits/couche</translation>
    </message>
    <message>
        <source>Grey</source>
        <translation>Gris</translation>
    </message>
    <message>
        <source>RGB</source>
        <translation>RVB</translation>
    </message>
    <message>
        <source>Save as</source>
        <translation>Enregistrer sous</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>Because of the requirements of the specified file format, the saved file 
will have a bit depth of 24 (16.7 million colors). Would you like to continue?</source>
        <translation>En raison des exigences du format de fichier indiqué, le fichier enregistré 
aura une profondeur de 24 bits (16,7 millions de couleurs). Voulez-vous continuer&#xa0;?</translation>
    </message>
    <message>
        <source>%1 already exists. It will be replaced.</source>
        <translation>%1 existe déjà. Il sera remplacé.</translation>
    </message>
    <message>
        <source>Image1</source>
        <translation>Image1</translation>
    </message>
    <message>
        <source>Save changes to %1?</source>
        <translation>Enregistrer les modifications de %1&#xa0;?</translation>
    </message>
</context>
<context>
    <name>FolderImportAsset</name>
    <message>
        <source>and %1 more</source>
        <translation>et %1 de plus</translation>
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
        <translation>Zoom à 100&#xa0;%</translation>
    </message>
    <message>
        <source>View the image normally, with no zoom factor</source>
        <translation>Afficher l’image normalement, sans facteur de zoom</translation>
    </message>
    <message>
        <source>Fit to Window</source>
        <translation>Adapter à la fenêtre</translation>
    </message>
    <message>
        <source>Zoom the current image to fit the window size</source>
        <translation>Adapter l’image actuelle à la taille de la fenêtre</translation>
    </message>
    <message>
        <source>Zoom out</source>
        <translation>Zoom arrière</translation>
    </message>
    <message>
        <source>Zoom out (decreases apparent size)</source>
        <translation>Zoom arrière (réduit la taille apparente)</translation>
    </message>
    <message>
        <source>Zoom in</source>
        <translation>Zoom avant</translation>
    </message>
    <message>
        <source>Zoom in (increases apparent size)</source>
        <translation>Zoom avant (augmente la taille apparente)</translation>
    </message>
    <message>
        <source>Pan</source>
        <translation>Main</translation>
    </message>
    <message>
        <source>Pan Tool: Use to pan large images</source>
        <translation>Outil Main&#xa0;: pour déplacer les grandes images</translation>
    </message>
</context>
<context>
    <name>MakeOverToolWidget</name>
    <message>
        <source>Strength:</source>
        <translation>Force&#xa0;:</translation>
    </message>
    <message>
        <source>Brush Size:</source>
        <translation>Taille du pinceau&#xa0;:</translation>
    </message>
    <message>
        <source>Blemish Fixer</source>
        <translation>Correcteur</translation>
    </message>
    <message>
        <source>Makeover - Blemish Fixer Tool: Click to remove blemishes.</source>
        <translation>Maquillage - Outil Correcteur&#xa0;: cliquez pour supprimer les imperfections.</translation>
    </message>
    <message>
        <source>Toothbrush</source>
        <translation>Brosse à dents</translation>
    </message>
    <message>
        <source>Makeover - Toothbrush Tool: Click to whiten teeth.</source>
        <translation>Maquillage - Outil Brosse à dents&#xa0;: cliquez pour blanchir les dents.</translation>
    </message>
    <message>
        <source>Eye Drop</source>
        <translation>Collyre</translation>
    </message>
    <message>
        <source>Makeover - Eye Drop Tool: Click to whiten eyes.</source>
        <translation>Maquillage - Outil Collyre&#xa0;: cliquez pour blanchir les yeux.</translation>
    </message>
    <message>
        <source>Suntan</source>
        <translation>Bronzage</translation>
    </message>
    <message>
        <source>Makeover - Suntan Brush: Click and drag to apply suntan.</source>
        <translation>Maquillage - Pinceau Bronzage&#xa0;: cliquez et faites glisser pour appliquer un bronzage.</translation>
    </message>
    <message>
        <source>Thinify</source>
        <translation>Affiner</translation>
    </message>
    <message>
        <source>Makeover - Thinify Tool: Click to make thinner.</source>
        <translation>Maquillage - Outil Affiner&#xa0;: cliquez pour amincir.</translation>
    </message>
</context>
<context>
    <name>MergeControlPanel</name>
    <message>
        <source>Auto crop</source>
        <translation>Recadrage auto</translation>
    </message>
    <message>
        <source>Align</source>
        <translation>Aligner</translation>
    </message>
    <message>
        <source>Show brushstrokes</source>
        <translation>Voir les traits</translation>
    </message>
    <message>
        <source>Preview Alignment</source>
        <translation>Aperçu de l’alignement</translation>
    </message>
    <message>
        <source>EV interval:</source>
        <translation>Écart EV&#xa0;:</translation>
    </message>
    <message>
        <source>Edge-based</source>
        <translation>Par contours</translation>
    </message>
    <message>
        <source>Feature-based</source>
        <translation>Par points clés</translation>
    </message>
    <message>
        <source>Auto brush</source>
        <translation>Pinceau auto</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Effacer</translation>
    </message>
    <message>
        <source>Brush in</source>
        <translation>Ajouter</translation>
    </message>
    <message>
        <source>Brush out</source>
        <translation>Retirer</translation>
    </message>
    <message>
        <source>Eraser</source>
        <translation>Gomme</translation>
    </message>
    <message>
        <source>Alignment:</source>
        <translation>Alignement&#xa0;:</translation>
    </message>
    <message>
        <source>Method:</source>
        <translation>Méthode&#xa0;:</translation>
    </message>
    <message>
        <source>Custom editing:</source>
        <translation>Retouche manuelle&#xa0;:</translation>
    </message>
    <message>
        <source>Click a thumbnail in the tray and brush in or brush out areas in the preview window. Use the Eraser to refine or remove a brushstroke.</source>
        <translation>Cliquez sur une vignette du bac, puis ajoutez ou retirez des zones au pinceau dans la fenêtre d’aperçu. Utilisez la gomme pour affiner ou supprimer un coup de pinceau.</translation>
    </message>
    <message>
        <source>Brush size:</source>
        <translation>Taille du pinceau&#xa0;:</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profil de courbe de réponse de l’appareil&#xa0;:</translation>
    </message>
    <message>
        <source>Step 1: Merge</source>
        <translation>Étape 1&#xa0;: Fusionner</translation>
    </message>
    <message>
        <source>Combine two or more photos of the same scene to create a beautifully exposed high dynamic range (HDR) image.

For best results, vary only the shutter speed and keep the camera steady between shots.</source>
        <translation>Combinez au moins deux photos de la même scène pour créer une image à grande plage dynamique (HDR) parfaitement exposée.

Pour un résultat optimal, ne faites varier que la vitesse d’obturation et gardez l’appareil immobile entre les prises de vue.</translation>
    </message>
    <message>
        <source>If ghosts remain where someone moved, select one photo and brush that area in.</source>
        <translation>S’il reste des images fantômes là où quelqu’un a bougé, sélectionnez une photo et ajoutez cette zone au pinceau.</translation>
    </message>
</context>
<context>
    <name>PageFrame</name>
    <message>
        <source>Process</source>
        <translation>Traiter</translation>
    </message>
</context>
<context>
    <name>PresetsAccordion</name>
    <message>
        <source>Presets</source>
        <translation>Préréglages</translation>
    </message>
    <message>
        <source>Save</source>
        <translation>Enregistrer</translation>
    </message>
    <message>
        <source>Preset Options</source>
        <translation>Options des préréglages</translation>
    </message>
    <message>
        <source>Load</source>
        <translation>Charger</translation>
    </message>
    <message>
        <source>Delete</source>
        <translation>Supprimer</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>Save Preset</source>
        <translation>Enreg. préréglage</translation>
    </message>
    <message>
        <source>Preset name:</source>
        <translation>Nom du préréglage&#xa0;:</translation>
    </message>
    <message>
        <source>	
You must type a file name.	
</source>
        <translation>	
Vous devez saisir un nom de fichier.	
</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Ouvrir</translation>
    </message>
    <message>
        <source>Optimization Files(*.hdrParams);;*.*</source>
        <translation>Fichiers d’optimisation (*.hdrParams);;*.*</translation>
    </message>
    <message>
        <source>Glintmark HDR</source>
        <translation>Glintmark HDR</translation>
    </message>
    <message>
        <source>All the presets that you have saved will be deleted and the default
presets will be stored. Continue?</source>
        <translation>Tous les préréglages que vous avez enregistrés seront supprimés et les préréglages
par défaut seront rétablis. Continuer&#xa0;?</translation>
    </message>
    <message>
        <source>&quot;%1&quot; can&apos;t be deleted.</source>
        <translation>«&#xa0;%1&#xa0;» ne peut pas être supprimé.</translation>
    </message>
    <message>
        <source>Black and White</source>
        <translation>Noir et blanc</translation>
    </message>
    <message>
        <source>Black and White Dramatic</source>
        <translation>N&amp;B dramatique</translation>
    </message>
    <message>
        <source>Crisp Detail</source>
        <translation>Détails nets</translation>
    </message>
    <message>
        <source>Deep Sky</source>
        <translation>Ciel profond</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Dramatique</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Naturel</translation>
    </message>
    <message>
        <source>Open Shadows</source>
        <translation>Ombres ouvertes</translation>
    </message>
    <message>
        <source>Soft Light</source>
        <translation>Lumière douce</translation>
    </message>
    <message>
        <source>Vivid</source>
        <translation>Vif</translation>
    </message>
    <message>
        <source>Warm Evening</source>
        <translation>Soirée chaude</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Un nom ne peut pas contenir «&#xa0;/&#xa0;».</translation>
    </message>
</context>
<context>
    <name>PresetsToolWidget</name>
    <message>
        <source>Save preset</source>
        <translation>Enreg. préréglage</translation>
    </message>
    <message>
        <source>Reset to default</source>
        <translation>Rétablir les valeurs par défaut</translation>
    </message>
    <message>
        <source>
There was an error trying to load your preset
</source>
        <translation>
Une erreur est survenue lors du chargement de votre préréglage
</translation>
    </message>
    <message>
        <source>Small blend</source>
        <translation>Petit fondu</translation>
    </message>
    <message>
        <source>Medium blend</source>
        <translation>Fondu moyen</translation>
    </message>
    <message>
        <source>Large blend</source>
        <translation>Grand fondu</translation>
    </message>
    <message>
        <source>Free form</source>
        <translation>Forme libre</translation>
    </message>
    <message>
        <source>Original proportions</source>
        <translation>Proportions d’origine</translation>
    </message>
    <message>
        <source>Square</source>
        <translation>Carré</translation>
    </message>
    <message>
        <source>Rotate 45 Left</source>
        <translation>Pivoter de 45° à gauche</translation>
    </message>
    <message>
        <source>Rotate 45 Left with Crop</source>
        <translation>Pivoter de 45° à gauche et recadrer</translation>
    </message>
    <message>
        <source>Rotate 45 Right</source>
        <translation>Pivoter de 45° à droite</translation>
    </message>
    <message>
        <source>Rotate 45 Right with Crop</source>
        <translation>Pivoter de 45° à droite et recadrer</translation>
    </message>
    <message>
        <source>+Default</source>
        <translation>+Par défaut</translation>
    </message>
    <message>
        <source>+Round 05</source>
        <translation>+Rond 05</translation>
    </message>
    <message>
        <source>+Round 10</source>
        <translation>+Rond 10</translation>
    </message>
    <message>
        <source>+Round 25</source>
        <translation>+Rond 25</translation>
    </message>
    <message>
        <source>+Round 50</source>
        <translation>+Rond 50</translation>
    </message>
    <message>
        <source>+Square 01</source>
        <translation>+Carré 01</translation>
    </message>
    <message>
        <source>+Square 05</source>
        <translation>+Carré 05</translation>
    </message>
    <message>
        <source>+Square 10</source>
        <translation>+Carré 10</translation>
    </message>
    <message>
        <source>+Square 25</source>
        <translation>+Carré 25</translation>
    </message>
    <message>
        <source>+Square 50</source>
        <translation>+Carré 50</translation>
    </message>
</context>
<context>
    <name>ProcessingDialog</name>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Processing</source>
        <translation>Traitement</translation>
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
        <translation>Glintmark HDR est déjà ouvert.</translation>
    </message>
    <message>
        <source>Not enough memory to complete this action. Please close one or more documents or applications and try again.</source>
        <translation>Mémoire insuffisante pour terminer cette action. Fermez un ou plusieurs documents ou applications, puis réessayez.</translation>
    </message>
    <message>
        <source>The photos differ in size or kind.</source>
        <translation>Les photos diffèrent par leur taille ou leur type.</translation>
    </message>
    <message>
        <source>Results:
Files processed:%0
Files not processed:%1</source>
        <translation>Résultats&#xa0;:
Fichiers traités&#xa0;: %0
Fichiers non traités&#xa0;: %1</translation>
    </message>
    <message>
        <source>saved as %1</source>
        <translation>enregistré sous %1</translation>
    </message>
    <message>
        <source>%1
can&apos;t be read</source>
        <translation>%1
ne peut pas être lu</translation>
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
        <translation>«&#xa0;%1&#xa0;» n’est pas un préréglage.</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Ouvrir</translation>
    </message>
    <message>
        <source>All Files (*.*)</source>
        <translation>Tous les fichiers (*.*)</translation>
    </message>
    <message>
        <source>PNG files ( *.png *.PNG )</source>
        <translation>Fichiers PNG ( *.png *.PNG )</translation>
    </message>
    <message>
        <source>RAW Camera Data(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)</source>
        <translation>Données RAW d’appareil (*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)</translation>
    </message>
    <message>
        <source>Current:</source>
        <translation>Actuel&#xa0;:</translation>
    </message>
    <message>
        <source>Original:</source>
        <translation>Original&#xa0;:</translation>
    </message>
    <message>
        <source>DNG RAW files ( *.dng *.DNG )</source>
        <translation>Fichiers RAW DNG ( *.dng *.DNG )</translation>
    </message>
    <message>
        <source>Fuji RAW files ( *.raf *.RAF )</source>
        <translation>Fichiers RAW Fuji ( *.raf *.RAF )</translation>
    </message>
    <message>
        <source>Kodak RAW files ( *.dcr *.DCR *.kdc *.KDC )</source>
        <translation>Fichiers RAW Kodak ( *.dcr *.DCR *.kdc *.KDC )</translation>
    </message>
    <message>
        <source>Minolta RAW files ( *.mrw *.MRW )</source>
        <translation>Fichiers RAW Minolta ( *.mrw *.MRW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.raw *.RAW )</source>
        <translation>Fichiers RAW Panasonic ( *.raw *.RAW )</translation>
    </message>
    <message>
        <source>Panasonic RAW files ( *.rw2 *.RW2 *.rwl *.RWL )</source>
        <translation>Fichiers RAW Panasonic ( *.rw2 *.RW2 *.rwl *.RWL )</translation>
    </message>
    <message>
        <source>Samsung RAW files ( *.srw *.SRW )</source>
        <translation>Fichiers RAW Samsung ( *.srw *.SRW )</translation>
    </message>
    <message>
        <source>Generic TIFF Files ( *.tif *.TIF *.tiff *.TIFF)</source>
        <translation>Fichiers TIFF génériques ( *.tif *.TIF *.tiff *.TIFF)</translation>
    </message>
    <message>
        <source>Generic JPEG Files ( *.jpg *.JPG *.jpeg *.JPEG)</source>
        <translation>Fichiers JPEG génériques ( *.jpg *.JPG *.jpeg *.JPEG)</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.arw *.ARW )</source>
        <translation>Fichiers RAW Sony ( *.arw *.ARW )</translation>
    </message>
    <message>
        <source>Pentax/Samsung RAW files ( *.pef *.PEF )</source>
        <translation>Fichiers RAW Pentax/Samsung ( *.pef *.PEF )</translation>
    </message>
    <message>
        <source>Sony RAW files ( *.sr2 *.SR2 )</source>
        <translation>Fichiers RAW Sony ( *.sr2 *.SR2 )</translation>
    </message>
    <message>
        <source>Olympus RAW files ( *.orf *.ORF )</source>
        <translation>Fichiers RAW Olympus ( *.orf *.ORF )</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.tif *.TIF *.cr2 *.CR2)</source>
        <translation>Fichiers RAW Canon ( *.tif *.TIF *.cr2 *.CR2)</translation>
    </message>
    <message>
        <source>Canon RAW Files ( *.crw *.CRW )</source>
        <translation>Fichiers RAW Canon ( *.crw *.CRW )</translation>
    </message>
    <message>
        <source>Nikon RAW files ( *.nef *.NEF *.nrw *.NRW)</source>
        <translation>Fichiers RAW Nikon ( *.nef *.NEF *.nrw *.NRW)</translation>
    </message>
    <message>
        <source>Unknown exception</source>
        <translation>Erreur inconnue</translation>
    </message>
    <message>
        <source>Unsupported Format</source>
        <translation>Format non pris en charge</translation>
    </message>
    <message>
        <source>Invalid Data</source>
        <translation>Données non valides</translation>
    </message>
    <message>
        <source>File Not Found</source>
        <translation>Fichier introuvable</translation>
    </message>
    <message>
        <source>Load Image Failed</source>
        <translation>L’image n’a pas pu être chargée</translation>
    </message>
    <message>
        <source>thumbnail read failed</source>
        <translation>La vignette n’a pas pu être lue</translation>
    </message>
    <message>
        <source>The picture is too large for a TIFF file.</source>
        <translation>L’image est trop grande pour un fichier TIFF.</translation>
    </message>
    <message>
        <source>Null Image</source>
        <translation>Image vide</translation>
    </message>
    <message>
        <source>Open file failed</source>
        <translation>Le fichier n’a pas pu être ouvert</translation>
    </message>
    <message>
        <source>The photos don&apos;t overlap.</source>
        <translation>Les photos ne se chevauchent pas.</translation>
    </message>
    <message>
        <source>The photos lie too far apart to be aligned.</source>
        <translation>Les photos sont trop éloignées pour être alignées.</translation>
    </message>
    <message>
        <source>read failed</source>
        <translation>échec de lecture</translation>
    </message>
    <message>
        <source>not processed</source>
        <translation>non traité</translation>
    </message>
    <message>
        <source>The file is damaged: a part of the picture is missing.</source>
        <translation>Le fichier est endommagé&#xa0;: une partie de l’image manque.</translation>
    </message>
    <message>
        <source>What you have done here will be lost. Do you want to go on?</source>
        <translation>Ce que vous avez fait ici sera perdu. Voulez-vous continuer&#xa0;?</translation>
    </message>
    <message>
        <source>%1:</source>
        <translation>%1&#xa0;:</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1&#xa0;: %2</translation>
    </message>
</context>
<context>
    <name>RedeyeToolPanel</name>
    <message>
        <source>Red Eye Tool: Click to remove red eye</source>
        <translation>Outil Yeux rouges&#xa0;: cliquez pour corriger les yeux rouges</translation>
    </message>
    <message>
        <source>Size of Red-Eye:</source>
        <translation>Taille des yeux rouges&#xa0;:</translation>
    </message>
</context>
<context>
    <name>SavePresetDialog</name>
    <message>
        <source>Save Preset</source>
        <translation>Enreg. préréglage</translation>
    </message>
    <message>
        <source>Create Brush Tip</source>
        <translation>Créer une pointe de pinceau</translation>
    </message>
    <message>
        <source>Preset &amp;name:</source>
        <translation>&amp;Nom du préréglage&#xa0;:</translation>
    </message>
    <message>
        <source>&amp;Author:</source>
        <translation>&amp;Auteur&#xa0;:</translation>
    </message>
    <message>
        <source>&amp;Copyright:</source>
        <translation>&amp;Copyright&#xa0;:</translation>
    </message>
    <message>
        <source>&amp;Description:</source>
        <translation>&amp;Description&#xa0;:</translation>
    </message>
    <message>
        <source>You must type a file name.</source>
        <translation>Vous devez saisir un nom de fichier.</translation>
    </message>
    <message>
        <source>A name can&apos;t contain &quot;/&quot;.</source>
        <translation>Un nom ne peut pas contenir «&#xa0;/&#xa0;».</translation>
    </message>
</context>
<context>
    <name>SourcePage</name>
    <message>
        <source>The images could not be merged.</source>
        <translation>Les images n’ont pas pu être fusionnées.</translation>
    </message>
</context>
<context>
    <name>SplitControlPanel</name>
    <message>
        <source>Split Photo</source>
        <translation>Diviser la photo</translation>
    </message>
    <message>
        <source>Camera response curve profile:</source>
        <translation>Profil de courbe de réponse de l’appareil&#xa0;:</translation>
    </message>
    <message>
        <source>EV Interval</source>
        <translation>Écart EV</translation>
    </message>
    <message>
        <source>Center Exposure</source>
        <translation>Exposition centrale</translation>
    </message>
    <message>
        <source>Step 1: Split Photo</source>
        <translation>Étape 1&#xa0;: Diviser la photo</translation>
    </message>
    <message>
        <source>Split a single RAW photo into three exposures and combine the results to create an HDR-style effect.</source>
        <translation>Divisez une seule photo RAW en trois expositions et combinez les résultats pour créer un effet de style HDR.</translation>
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
        <translation>Supprimer la vignette d’une photo divisée supprime du bac la photo et toutes les vignettes associées.
Vous pourrez ensuite choisir une nouvelle photo en cliquant sur le bouton «&#xa0;Ajouter des photos&#xa0;»</translation>
    </message>
    <message>
        <source>Removed</source>
        <translation>Supprimé</translation>
    </message>
    <message>
        <source>You have changed your settings without clicking &quot;Split photo&quot; to apply the changes. Do you want to apply the changes before continuing?
</source>
        <translation>Vous avez modifié vos réglages sans cliquer sur «&#xa0;Diviser la photo&#xa0;» pour appliquer les modifications. Voulez-vous les appliquer avant de continuer&#xa0;?
</translation>
    </message>
</context>
<context>
    <name>StatusBar</name>
    <message>
        <source>For Help, press F1</source>
        <translation>Pour obtenir de l’aide, appuyez sur F1</translation>
    </message>
    <message>
        <source>Press ESC to Abort</source>
        <translation>Appuyez sur Échap pour annuler</translation>
    </message>
</context>
<context>
    <name>StraightenToolPanel</name>
    <message>
        <source>Crop image</source>
        <translation>Recadrer l’image</translation>
    </message>
    <message>
        <source>Apply</source>
        <translation>Appliquer</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>Straighten Tool: Drag rotation points to surface that should be horizontal or vertical, then click Apply</source>
        <translation>Outil Redresser&#xa0;: faites glisser les points de rotation sur une surface qui doit être horizontale ou verticale, puis cliquez sur Appliquer</translation>
    </message>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Make vertical</source>
        <translation>Rendre vertical</translation>
    </message>
    <message>
        <source>Make horizontal</source>
        <translation>Rendre horizontal</translation>
    </message>
    <message>
        <source>Presets:</source>
        <translation>Préréglages&#xa0;:</translation>
    </message>
    <message>
        <source>Angle:</source>
        <translation>Angle&#xa0;:</translation>
    </message>
    <message>
        <source>Mode:</source>
        <translation>Mode&#xa0;:</translation>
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
        <translation>Aide</translation>
    </message>
    <message>
        <source>Minimize</source>
        <translation>Réduire</translation>
    </message>
    <message>
        <source>Restore</source>
        <translation>Restaurer</translation>
    </message>
    <message>
        <source>Maximize</source>
        <translation>Agrandir</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
</context>
<context>
    <name>ThumbnailGroupView</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Cliquez sur «&#xa0;Ajouter des photos&#xa0;» pour inclure des fichiers.</translation>
    </message>
</context>
<context>
    <name>ThumbnailSlideBar</name>
    <message>
        <source>Click &quot;Add Photos&quot; to include files.</source>
        <translation>Cliquez sur «&#xa0;Ajouter des photos&#xa0;» pour inclure des fichiers.</translation>
    </message>
    <message>
        <source>Add Photos</source>
        <translation>Ajouter des photos</translation>
    </message>
    <message>
        <source>Remove Photos</source>
        <translation>Supprimer des photos</translation>
    </message>
</context>
<context>
    <name>ThumbnailToolBar</name>
    <message>
        <source>Add Photos</source>
        <translation>Ajouter des photos</translation>
    </message>
    <message>
        <source>Refresh</source>
        <translation>Actualiser</translation>
    </message>
    <message>
        <source>Number of photos: %0</source>
        <translation>Nombre de photos&#xa0;: %0</translation>
    </message>
</context>
<context>
    <name>UserPrompt</name>
    <message>
        <source>Yes</source>
        <translation>Oui</translation>
    </message>
    <message>
        <source>No</source>
        <translation>Non</translation>
    </message>
    <message>
        <source>Try Again</source>
        <translation>Réessayer</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
</context>
<context>
    <name>WelcomeDialog</name>
    <message>
        <source>Don&apos;t show this window again</source>
        <translation>Ne plus afficher cette fenêtre</translation>
    </message>
    <message>
        <source>Getting Started</source>
        <translation>Mise en route</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
</context>
</TS>
