<?xml version="1.0" encoding="UTF-8"?>
<xsl:stylesheet version="1.0" xmlns:xsl="http://www.w3.org/1999/XSL/Transform">
  <xsl:import href="liste.xsl"/>
  <xsl:variable name="titre">Étudiants</xsl:variable>
  <xsl:template name="colonnes">
    <th>Nom</th><th>Prénom</th><th>Date de naissance</th>
  </xsl:template>
  <xsl:template match="ETUDIANT">
    <tr>
      <td><xsl:apply-templates select="NOM" mode="lien"/></td>
      <td><xsl:value-of select="PRENOM"/></td>
      <td><xsl:value-of select="DATENAISSANCE"/></td>
    </tr>
  </xsl:template>
</xsl:stylesheet>
