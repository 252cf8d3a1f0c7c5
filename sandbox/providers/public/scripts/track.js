// The live chat lives at its provider: here its script finds nobody to talk to.
