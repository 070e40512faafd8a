<?xml version="1.0" encoding="UTF-8"?>
<xsl:stylesheet version="1.0" xmlns:xsl="http://www.w3.org/1999/XSL/Transform">
  <xsl:import href="liste.xsl"/>
  <xsl:variable name="titre">Enseignants</xsl:variable>
  <xsl:template name="colonnes">
    <th>Nom</th><th>Prénom</th><th>Code</th>
  </xsl:template>
  <xsl:template match="ENSEIGNANT">
    <tr>
      <td><xsl:apply-templates select="NOM" mode="lien"/></td>
      <td><xsl:value-of select="PRENOM"/></td>
      <td><xsl:value-of select="CODE"/></td>
    </tr>
  </xsl:template>
</xsl:stylesheet>
