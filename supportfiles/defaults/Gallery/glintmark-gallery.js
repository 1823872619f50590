// The index of a web gallery. Its page says what there is: galleryarray has [thumbnail, title, caption, preview, page] of each image;
// style is 1 for columns, 2 for a row, 3 for a grid; tw, th, pw and ph are the sizes of thumbnails and previews; cur is the image that is
// selected, from 1.

document.head.insertAdjacentHTML("beforeend", "<meta name=\"viewport\" content=\"width=device-width, initial-scale=1\">"); // for phones

var thumbLinks = [];

function element(parent, name, id) {
    var made = document.createElement(name);
    if (id)
        made.id = id;
    parent.appendChild(made);
    return made;
}

function initiate() {
    var gallery = document.createElement("div");
    gallery.id = "gallery";
    gallery.className = ["columns", "row", "grid"][style - 1];
    var scripts = document.getElementsByTagName("script"), place = scripts[scripts.length - 1];
    place.parentNode.insertBefore(gallery, place);
    var thumbs = element(gallery, "div", "thumbs");
    galleryarray.forEach(function (image, i) {
        var link = element(thumbs, "a");
        link.href = image[4];
        link.title = image[2];
        link.style.width = tw + "px";
        link.style.minHeight = th + "px";
        element(link, "img").src = image[0];
        if (showThumbName)
            element(link, "span").textContent = image[1];
        if (style != 3) // a grid has no preview: its thumbnails lead to the pages
            link.onclick = function () { select(i + 1); return false; };
        thumbLinks.push(link);
    });
    if (style != 3) {
        var preview = element(gallery, "div", "preview");
        preview.style.width = pw + "px";
        element(element(preview, "a", "previewlink"), "img", "previewimage");
        element(preview, "div", "previewtitle");
    }
    document.getElementById("total").textContent = galleryarray.length;
    document.onkeydown = keyPressed;
    var asked = /[?&]image=(\d+)/.exec(location.search);
    select(asked ? Number(asked[1]) : cur);
    checkSize();
}

function select(number) {
    if (!galleryarray.length)
        return;
    thumbLinks.forEach(function (link) { link.className = ""; });
    cur = Math.min(Math.max(number, 1), galleryarray.length);
    var image = galleryarray[cur - 1], link = thumbLinks[cur - 1];
    link.className = "current";
    link.scrollIntoView({block: "nearest", inline: "nearest"});
    document.getElementById("cur").textContent = cur;
    if (style != 3) {
        document.getElementById("previewlink").href = image[4];
        document.getElementById("previewimage").src = image[3];
        document.getElementById("previewimage").alt = image[1];
        document.getElementById("previewtitle").textContent = image[1];
    }
}

function keyPressed(event) {
    if (event.altKey || event.ctrlKey || event.metaKey)
        return true;
    switch (event.key) {
    case "ArrowLeft": case "ArrowUp": select(cur - 1); return false;
    case "ArrowRight": case "ArrowDown": select(cur + 1); return false;
    case "Home": select(1); return false;
    case "End": select(galleryarray.length); return false;
    case "Enter": location.href = galleryarray[cur - 1][4]; return false;
    }
    return true;
}

// In columns, the thumbnails scroll beside a preview that stays in view.
function checkSize() {
    var thumbs = document.getElementById("thumbs");
    if (thumbs && style == 1)
        thumbs.style.maxHeight = Math.max(ph + 40, window.innerHeight - thumbs.offsetTop - 80) + "px";
}
