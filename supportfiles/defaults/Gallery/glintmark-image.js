// The page of one image of a web gallery: arrow keys lead to its neighbours, Home and Escape back to the index.

document.head.insertAdjacentHTML("beforeend", "<meta name=\"viewport\" content=\"width=device-width, initial-scale=1\">"); // for phones

function follow(id) {
    var links = document.getElementById(id).getElementsByTagName("a");
    if (links.length)
        location.href = links[0].href;
    return false;
}

function listenKey() {
    document.onkeydown = function (event) {
        if (event.altKey || event.ctrlKey || event.metaKey)
            return true;
        switch (event.key) {
        case "ArrowLeft": return follow("prev");
        case "ArrowRight": return follow("next");
        case "Home": case "Escape": return follow("home");
        }
        return true;
    };
}
