<?xml version="1.0" encoding="UTF-8"?>
<xsl:stylesheet version="1.0" xmlns:xsl="http://www.w3.org/1999/XSL/Transform">
  <xsl:import href="liste.xsl"/>
  <xsl:variable name="titre">Promotions</xsl:variable>
  <xsl:template name="colonnes">
    <th>Nom</th><th>Code</th>
  </xsl:template>
  <xsl:template match="DIPLOME">
    <tr>
      <td><xsl:apply-templates select="MATIERE" mode="lien"/></td>
      <td><xsl:value-of select="CODE"/></td>
    </tr>
  </xsl:template>
</xsl:stylesheet>
