<?xml version="1.0" encoding="UTF-8"?>
<!-- The page around a list of direct timetables. Each list's own sheet gives its title, its columns and a row. -->
<xsl:stylesheet version="1.0" xmlns:xsl="http://www.w3.org/1999/XSL/Transform">
  <xsl:output method="html" encoding="UTF-8" doctype-system="about:legacy-compat"/>
  <xsl:template match="/LISTE">
    <html lang="fr">
      <head>
        <meta name="viewport" content="width=device-width, initial-scale=1"/>
        <title><xsl:value-of select="$titre"/></title>
        <style>
          :root { color-scheme: light dark }
          body { max-width: 800px; margin: auto; padding: 16px; font: 15px/1.35 system-ui, sans-serif }
          table { width: 100%; border-collapse: collapse }
          th, td { padding: 10px 12px 10px 0; text-align: left; border-bottom: 1px solid #8884 }
        </style>
      </head>
      <body>
        <main>
          <h1><xsl:value-of select="$titre"/></h1>
          <table>
            <thead><tr><xsl:call-template name="colonnes"/></tr></thead>
            <tbody><xsl:apply-templates select="*"/></tbody>
          </table>
        </main>
      </body>
    </html>
  </xsl:template>
  <xsl:template match="*[../IDENTIFIANTSYLVARO != '']" mode="lien">
    <a href="{../IDENTIFIANTSYLVARO}"><xsl:value-of select="."/></a>
  </xsl:template>
</xsl:stylesheet>
